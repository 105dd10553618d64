import { clipboard } from './clipboard';
import { askHolder, inPhoneLanguage } from './phoneQuestion';
import type { Share } from './share.types';

export const share: Share = {
  async open({ title, message, url }) {
    const text = url ?? message ?? '';
    const isShared = await askHolder(title ?? inPhoneLanguage('Share', 'Partager'), text, [
      inPhoneLanguage('Cancel', 'Annuler'),
      inPhoneLanguage('Copy', 'Copier'),
    ]);
    if (!isShared) return { action: 'dismissedAction' };
    await clipboard.setText(text);
    return { action: 'sharedAction', activityType: 'copy' };
  },
};
