import { clipboard } from './clipboard';
import type { Share } from './share.types';

/** For whoever wants to hand it on by themselves. */
export const share: Share['share'] = async ({ url, message }) => {
  await clipboard.setText(url ?? message ?? '');
  return undefined;
};
