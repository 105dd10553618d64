import { Linking } from 'react-native';
import { isAllowedLink } from './allowedLink';
import type { OpenExternal } from './links.types';

export const openExternal: OpenExternal = async (url) => {
  if (!isAllowedLink(url)) throw new Error('This kind of link is not opened');
  await Linking.openURL(url);
};
