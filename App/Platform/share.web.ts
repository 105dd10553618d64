import { clipboard } from './clipboard';
import type { Share } from './share.types';

export const share: Share = {
  async open({ url = '' }) {
    await clipboard.setText(url);
    return undefined;
  },
};
