import { alert } from './alert';
import { simulatedPhone } from './simulatedPhone';

/** For texts that a phone's own system would show. */
export const inPhoneLanguage = (english: string, french: string): string =>
  simulatedPhone.settings.language.startsWith('fr') ? french : english;

/** Asks the person who uses the simulated phone. */
export const askHolder = (title: string, message: string, [no, yes]: [string, string]): Promise<boolean> =>
  new Promise((resolve) => {
    const buttons = [
      { text: no, style: 'cancel' as const, onPress: () => resolve(false) },
      { text: yes, onPress: () => resolve(true) },
    ];
    alert(title, message, buttons, { cancelable: false });
  });
