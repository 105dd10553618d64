import type { Appearance } from './appearance.types';

/** The page that shows the kit is as dark as its address says. */
export const appearance: Appearance = {
  getColorScheme: () => (new URLSearchParams(location.search).get('scheme') === 'dark' ? 'dark' : 'light'),
  onChange: () => () => {},
};
