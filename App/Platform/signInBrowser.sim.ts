import { clearSession, showHidden } from './hiddenPage';
import { inPhoneLanguage } from './phoneQuestion';
import type { SignInBrowser } from './signInBrowser.types';
import { type ShowPage, signIn } from './signInFlow';
import { openBrowserPage } from './simulatedBrowser';
import { simulatedPhone } from './simulatedPhone';

/** Otherwise the pages would have the colour scheme of the computer. */
const inPhoneColours = (address: string) => `${address}&color_scheme=${simulatedPhone.settings.colorScheme}`;

const showOverTheApp =
  (isEphemeral: boolean): ShowPage =>
  (address, giveUp) => {
    const { page } = openBrowserPage({
      title: inPhoneLanguage('Sign in', 'Connexion'),
      address: inPhoneColours(address),
      onCancel: () => giveUp(new Error('The sign-in was cancelled')),
      prepare: (frame) =>
        // The frame gets its own cookies, which are deleted when the phone's page is closed.
        frame.toggleAttribute('credentialless', isEphemeral && simulatedPhone.settings.platform === 'ios'),
    });
    return () => page.remove();
  };

export const signInBrowser: SignInBrowser = {
  authorize: (request) => signIn(request, request.silent ? showHidden : showOverTheApp(request.ephemeral)),
  needsPress: () => false,
  returnToPage: () => undefined,
  clearSession,
};
