import type { KeyboardUse } from './keyboardUse.types';

/** A phone does not tell apps where an attached keyboard is. */
export const keyboardUse: KeyboardUse = { isIn: () => false, onKey: () => () => {} };
