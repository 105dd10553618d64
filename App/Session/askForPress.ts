import { I18n } from '../I18n/I18n';
import { alert } from '../Platform/alert';

/**
 * Browsers open the sign-in window only after a press, so this asks the member for one. Unless `cancelable` is false,
 * the member can also close the question, and then the promise never resolves.
 */
export const askForPress = (options?: { cancelable: boolean }, button: 'logIn' | 'signUp' = 'logIn') =>
  new Promise<void>((press) => {
    const goOn = { text: I18n.t(`WelcomeScreen.${button}`), onPress: press };
    alert(I18n.t('WelcomeScreen.title'), undefined, [goOn], options);
  });
