import { activateKeepAwakeAsync, deactivateKeepAwake, isAvailableAsync } from 'expo-keep-awake';
import type { KeepAwake } from './keepAwake.types';

export const keepAwake: KeepAwake = {
  isAvailable: isAvailableAsync,
  activate: () => void activateKeepAwakeAsync().catch(() => {}),
  deactivate: () => void deactivateKeepAwake().catch(() => {}),
};
