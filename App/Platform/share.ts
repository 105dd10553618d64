import { Share as SystemShare } from 'react-native';
import type { Share } from './share.types';

export const share: Share['share'] = ({ title, message, url }) =>
  // One of the two is there: a link travels in the message on Android.
  SystemShare.share(url ? { title, message, url } : { title, message: message ?? '' });
