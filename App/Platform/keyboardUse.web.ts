import type { KeyboardUse } from './keyboardUse.types';

export const keyboardUse: KeyboardUse = {
  isIn: (view) => (view as HTMLElement | null)?.querySelector(':focus-visible') != null,
  onKey(listener) {
    document.addEventListener('keydown', listener, true);
    return () => document.removeEventListener('keydown', listener, true);
  },
};
