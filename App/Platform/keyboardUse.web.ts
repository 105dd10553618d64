import type { KeyboardUse } from './keyboardUse.types';

export const keyboardUse: KeyboardUse = {
  // In Safari, `:focus-visible` also finds buttons that were only touched. keyboard.web.ts sets the attribute.
  isIn: (view) => (view as HTMLElement | null)?.querySelector(':root:not([data-pointer]) :focus-visible') != null,
  onKey(listener) {
    document.addEventListener('keydown', listener, true);
    return () => document.removeEventListener('keydown', listener, true);
  },
};
