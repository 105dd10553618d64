import { loadAsync } from 'expo-font';
import type { FontLoader } from './fonts.types';

/** Under the names by which the configuration knows them. */
const faces = {
  'Roboto-Light': require('../Fonts/Roboto-Light.ttf'),
  'Roboto-Regular': require('../Fonts/Roboto-Regular.ttf'),
  'Roboto-Medium': require('../Fonts/Roboto-Medium.ttf'),
  'Roboto-Bold': require('../Fonts/Roboto-Bold.ttf'),
  'PoynterOSDisp-Semibold': require('../Fonts/Newsreader-SemiBold.ttf'),
};

export const fonts = { load: () => loadAsync(faces) } satisfies FontLoader;
