import type { FontLoader } from './fonts.types';

/** The page brings its fonts along, see public/index.html. */
export const fonts = { load: async () => {} } satisfies FontLoader;
