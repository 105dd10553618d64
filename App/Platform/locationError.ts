const CODES = { PERMISSION_DENIED: 1, POSITION_UNAVAILABLE: 2, TIMEOUT: 3 };

/** The form in which systems refuse a position: the code, and the names of all codes beside it. */
export const locationError = (reason: keyof typeof CODES, message: string): Error =>
  Object.assign(new Error(message), CODES, { code: CODES[reason] });
