import * as LocalAuthentication from 'expo-local-authentication';
import type { Biometrics } from './biometrics.types';

export const biometrics: Biometrics = {
  hasHardware: LocalAuthentication.hasHardwareAsync,
  isEnrolled: LocalAuthentication.isEnrolledAsync,
  prompt: ({ message, cancel }) =>
    LocalAuthentication.authenticateAsync({ promptMessage: message, cancelLabel: cancel }),
};
