import type { Clip } from '../Platform/LoopingClip.types';
import { colorScheme } from '../Themes/colorScheme';

const isDark = colorScheme === 'dark';

/** The clips of the welcome screen's slides. Made by scripts/welcomeVideo.mjs; browsers get files of their own. */
export const WelcomeVideos: Readonly<Record<string, Clip>> = {
  welcomeSlide0: isDark ? require('./welcome_dark.mp4') : require('./welcome.mp4'),
};
