import type { Appearance } from './appearance.types';

/** The address of the page with all components sets the colour scheme. */
export const appearance: Appearance = {
  getColorScheme: () => (new URLSearchParams(location.search).get('scheme') === 'dark' ? 'dark' : 'light'),
  onChange: () => () => {},
};
