import type { KeyboardUse } from './keyboardUse.types';

/** Phones don't tell apps about the focus of an attached keyboard. */
export const keyboardUse: KeyboardUse = { isIn: () => false, onKey: () => () => {} };
