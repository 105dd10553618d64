const CODES = { PERMISSION_DENIED: 1, POSITION_UNAVAILABLE: 2, TIMEOUT: 3 };

/** Creates an error like those of the system: with its code, and the constants for all codes. */
export const locationError = (reason: keyof typeof CODES, message: string): Error =>
  Object.assign(new Error(message), CODES, { code: CODES[reason] });
