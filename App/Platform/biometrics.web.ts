import type { Biometrics } from './biometrics.types';

/** Browsers only use biometrics for signing in, not for unlocking a page. */
export const biometrics: Biometrics = {
  hasHardware: async () => false,
  isEnrolled: async () => false,
  prompt: async () => ({ success: false }),
};
