import type { Biometrics } from './biometrics.types';
import { askHolder, inPhoneLanguage } from './phoneQuestion';
import { simulatedPhone } from './simulatedPhone';

export const biometrics: Biometrics = {
  hasHardware: async () => simulatedPhone.settings.biometrics !== 'none',
  isEnrolled: async () => simulatedPhone.settings.biometrics === 'enrolled',
  async prompt({ message, cancel }) {
    const { biometricCheck } = simulatedPhone.settings;
    if (biometricCheck !== 'ask') return { success: biometricCheck === 'passes' };
    const explanation = inPhoneLanguage('The phone looks for its owner.', 'Le téléphone cherche son propriétaire.');
    return { success: await askHolder(message, explanation, [cancel, inPhoneLanguage('It’s me', 'C’est moi')]) };
  },
};
