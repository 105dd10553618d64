import type { Appearance } from './appearance.types';
import { simulatedPhone } from './simulatedPhone';

export const appearance: Appearance = {
  getColorScheme: () => simulatedPhone.settings.colorScheme,
  onChange: simulatedPhone.onColorScheme,
};
