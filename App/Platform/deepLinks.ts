import branch from 'react-native-branch';
import type { DeepLinks } from './deepLinks.types';

export const deepLinks: DeepLinks = {
  openUrl: (url) => branch.openURL(url),
  subscribe: (listener) => branch.subscribe(({ error, params }) => listener({ error, params })),
};
