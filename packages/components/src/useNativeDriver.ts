import { Platform } from 'react-native';

/** Browsers have none. */
export const useNativeDriver = Platform.OS !== 'web';
