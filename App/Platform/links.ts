import { Linking } from 'react-native';
import { isAllowedLink } from './allowedLink';
import type { OpenExternal } from './links.types';

export const openExternal: OpenExternal = async (url) => {
  if (!isAllowedLink(url)) throw new Error('The app does not open this kind of link');
  await Linking.openURL(url);
};
