import { clearSession, showHidden } from './hiddenPage';
import { type SignInBrowser, WINDOW_BLOCKED } from './signInBrowser.types';
import { type ShowPage, signIn } from './signInFlow';

const LOOK_EVERY_MS = 250;
const MISSED_AFTER_MS = 2_000;

const noPage: SignInBrowser['returnToPage'] = () => undefined;
let returnToPage = noPage;

/** Opens the window at once, since a browser allows one only right after a press. The page follows. */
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
    // A provider may isolate its pages: their window then seems closed while the member still types there. Whoever has
    // closed it is back in the app. Even then the answer may be on its way.
    let missed = 0;
    const timer = setInterval(() => {
      missed = popup.closed && document.hasFocus() ? missed + LOOK_EVERY_MS : 0;
      if (missed >= MISSED_AFTER_MS) giveUpClosed();
    }, LOOK_EVERY_MS);
    return () => {
      clearInterval(timer);
      // The next page may have taken its place already.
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
