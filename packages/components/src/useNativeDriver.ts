import { Platform } from 'react-native';

/** Browsers have no native driver for animations. */
export const useNativeDriver = Platform.OS !== 'web';
