import { clearSession, showHidden } from './hiddenPage';
import { inPhoneLanguage } from './phoneQuestion';
import type { SignInBrowser } from './signInBrowser.types';
import { type ShowPage, signIn } from './signInFlow';
import { simulatedPhone } from './simulatedPhone';

const STYLE = `
.sign-in-page {
  display: grid; grid-template-rows: 52px 1fr; width: 100%; height: 100%; max-width: none; max-height: none;
  padding: 0; border: 0; background: #FFFCFA; color: #212020; font: 15px system-ui, sans-serif;
}
.sign-in-page header { display: grid; grid-template-columns: 1fr auto 1fr; align-items: center; background: #FFEFE2; }
.sign-in-page.dark { background: #212020; color: #FFEFE2; }
.sign-in-page.dark header { background: #373736; }
.sign-in-page button {
  justify-self: start; min-height: 44px; padding: 0 16px; border: 0; background: none; color: inherit; font: inherit;
  font-weight: 600; cursor: pointer;
}
.sign-in-page iframe { width: 100%; height: 100%; border: 0; }`;

/** The system's browser, as a phone lays it over the app that asked for it. */
const showOverTheApp =
  (isEphemeral: boolean): ShowPage =>
  (address, giveUp) => {
    const page = document.createElement('dialog');
    const { colorScheme } = simulatedPhone.settings;
    page.className = `sign-in-page ${colorScheme}`;
    page.ariaLabel = inPhoneLanguage('Sign in', 'Connexion');
    page.appendChild(document.createElement('style')).textContent = STYLE;

    const bar = page.appendChild(document.createElement('header'));
    const cancel = bar.appendChild(document.createElement('button'));
    cancel.textContent = inPhoneLanguage('Cancel', 'Annuler');
    bar.appendChild(document.createElement('span')).textContent = new URL(address).host;

    const frame = page.appendChild(document.createElement('iframe'));
    frame.title = page.ariaLabel;
    // Such a frame has cookies of its own, which go when the phone's page is closed.
    frame.toggleAttribute('credentialless', isEphemeral && simulatedPhone.settings.platform === 'ios');
    // The pages would otherwise have the look of the computer that plays the phone.
    frame.src = `${address}&color_scheme=${colorScheme}`;

    const refuse = () => giveUp(new Error('The sign-in was cancelled'));
    cancel.onclick = refuse;
    page.oncancel = refuse;
    document.body.append(page);
    page.showModal();
    return () => page.remove();
  };

export const signInBrowser: SignInBrowser = {
  authorize: (request) => signIn(request, request.silent ? showHidden : showOverTheApp(request.ephemeral)),
  needsPress: () => false,
  clearSession,
};
