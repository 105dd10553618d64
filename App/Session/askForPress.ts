import { I18n } from '../I18n/I18n';
import { alert } from '../Platform/alert';

/** Browsers open the sign-in window only for a press. `cancelable`: who closes the question has not been answered. */
export const askForPress = (options?: { cancelable: boolean }) =>
  new Promise<void>((press) => {
    const logIn = { text: I18n.t('WelcomeScreen.logIn'), onPress: press };
    alert(I18n.t('WelcomeScreen.title'), undefined, [logIn], options);
  });
