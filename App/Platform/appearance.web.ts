import type { Appearance } from './appearance.types';

export const appearance: Appearance = {
  getColorScheme: () => 'light',
  onChange: () => () => {},
};
