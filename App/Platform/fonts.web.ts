import type { FontLoader } from './fonts.types';

/** The page itself loads the fonts, see public/index.html. */
export const fonts = { load: async () => {} } satisfies FontLoader;
