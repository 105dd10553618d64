import { loadAsync } from 'expo-font';
import type { FontLoader } from './fonts.types';

/** The names match the font settings in the theme. */
const faces = {
  'Roboto-Light': require('./typefaces/Roboto-Light.ttf'),
  'Roboto-Regular': require('./typefaces/Roboto-Regular.ttf'),
  'Roboto-Medium': require('./typefaces/Roboto-Medium.ttf'),
  'Roboto-Bold': require('./typefaces/Roboto-Bold.ttf'),
  'PoynterOSDisp-Semibold': require('./typefaces/Newsreader-SemiBold.ttf'),
};

export const fonts = { load: () => loadAsync(faces) } satisfies FontLoader;
