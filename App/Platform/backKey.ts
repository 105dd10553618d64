import { BackHandler } from 'react-native';
import type { BackKey } from './backKey.types';

/** Only Android phones have a back key. */
export const backKey: BackKey = {
  onPress(listener) {
    const subscription = BackHandler.addEventListener('hardwareBackPress', listener);
    return () => subscription.remove();
  },
};
