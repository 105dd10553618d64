import { appearance } from '../Platform/appearance';

/**
 * The colour scheme in which the app has started. The system may have changed to the other one since: the app then
 * restarts, but not before the member has sent what she is writing. Until then, everything keeps its colours.
 */
export const colorScheme = appearance.getColorScheme() === 'dark' ? 'dark' : 'light';
