import { Appearance as SystemAppearance } from 'react-native';
import type { Appearance, ColorScheme } from './appearance.types';

const schemeOf = (scheme: string | null | undefined): ColorScheme =>
  scheme === 'light' || scheme === 'dark' ? scheme : null;

export const appearance: Appearance = {
  getColorScheme: () => schemeOf(SystemAppearance.getColorScheme()),
  onChange(listener) {
    const subscription = SystemAppearance.addChangeListener(({ colorScheme }) => listener(schemeOf(colorScheme)));
    return () => subscription.remove();
  },
};
