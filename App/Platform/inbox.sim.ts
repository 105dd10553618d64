import type { OpenInbox } from './inbox.types';
import { openExternal } from './links';
import { simulatedPhone } from './simulatedPhone';

/** The mail opens in another tab. When this tab is visible again, the member has come back to the app. */
function comeBackWhenSeen(): void {
  if (document.visibilityState === 'hidden') return;
  document.removeEventListener('visibilitychange', comeBackWhenSeen);
  simulatedPhone.comeBack();
}

export const openInbox: OpenInbox = async () => {
  await openExternal(`${location.origin}/mailbox`);
  simulatedPhone.goToBackground();
  document.addEventListener('visibilitychange', comeBackWhenSeen);
};
