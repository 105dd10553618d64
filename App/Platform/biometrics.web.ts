import type { Biometrics } from './biometrics.types';

/** A browser asks for a face or a finger only to sign in somewhere, never to unlock a page. */
export const biometrics: Biometrics = {
  hasHardware: async () => false,
  isEnrolled: async () => false,
  prompt: async () => ({ success: false }),
};
