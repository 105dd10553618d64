import { clearSession, showHidden } from './hiddenPage';
import { type SignInBrowser, WINDOW_BLOCKED } from './signInBrowser.types';
import { type ShowPage, signIn } from './signInFlow';

const LOOK_EVERY_MS = 250;
const MISSED_AFTER_MS = 2_000;

const noPage: SignInBrowser['returnToPage'] = () => undefined;
let returnToPage = noPage;

/** Opens an empty window at once, because browsers allow this only right after a click. The page is loaded later. */
function openWindow(): ShowPage {
  const popup = window.open('about:blank', '_blank', 'popup,width=480,height=720');
  if (!popup) throw new Error(WINDOW_BLOCKED);
  popup.focus();
  return (address, giveUp) => {
    popup.location.replace(address);
    const giveUpClosed = () => giveUp(new Error('The sign-in window was closed'));
    const returnHere = () => {
      if (popup.closed) giveUpClosed();
      else popup.focus();
      return popup.closed ? 'closed' : 'shown';
    };
    returnToPage = returnHere;
    // If the provider isolates its pages, the window seems closed while the member is still using it. So it only counts
    // as closed once the member is back in the app. Even then, wait a little, because the answer may still arrive.
    let missed = 0;
    const timer = setInterval(() => {
      missed = popup.closed && document.hasFocus() ? missed + LOOK_EVERY_MS : 0;
      if (missed >= MISSED_AFTER_MS) giveUpClosed();
    }, LOOK_EVERY_MS);
    return () => {
      clearInterval(timer);
      // Another sign-in may have started since.
      if (returnToPage === returnHere) returnToPage = noPage;
      popup.close();
    };
  };
}

export const signInBrowser: SignInBrowser = {
  authorize: async (request) => signIn(request, request.silent ? showHidden : openWindow()),
  needsPress: () => navigator.userActivation?.isActive === false,
  returnToPage: () => returnToPage(),
  clearSession,
};
