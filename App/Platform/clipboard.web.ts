import type { Clipboard } from './clipboard.types';

export const clipboard = {
  setText: (text) => navigator.clipboard.writeText(text),
} satisfies Clipboard;
