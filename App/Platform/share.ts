import { Share as ShareSheet } from 'react-native';
import type { Share } from './share.types';

export const share = {
  // Each system reads different fields.
  open: (content, options) => ShareSheet.share(content as { title?: string; message: string }, options),
} satisfies Share;
