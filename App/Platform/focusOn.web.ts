import type { FocusOn } from './focusOn.types';

export const focusOn: FocusOn = (view) => (view as HTMLElement | null)?.focus({ preventScroll: true });
