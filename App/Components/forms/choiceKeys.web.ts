import type { KeyboardEvent } from 'react';
import type { ChoiceKeys } from './choiceKeys.types';

const STEPS: Record<string, number> = { ArrowDown: 1, ArrowRight: 1, ArrowUp: -1, ArrowLeft: -1 };

/** The toolkit's pressable knows only Enter for boxes and radio buttons. */
export const choiceKeys: ChoiceKeys = {
  pressWithSpace: (press) => ({
    onKeyDown(event: KeyboardEvent) {
      if (event.key !== ' ') return;
      event.preventDefault();
      if (!event.repeat) press?.();
    },
  }),
  /** Moving to a radio button chooses it, as with the browser's own. */
  moveWithArrows: {
    onKeyDown(event: KeyboardEvent<HTMLElement>) {
      const step = STEPS[event.key];
      const buttons = Array.from(
        event.currentTarget.querySelectorAll<HTMLElement>('[role=radio]:not([aria-disabled=true])'),
      );
      const position = buttons.indexOf(event.target as HTMLElement);
      if (!step || position < 0) return;
      event.preventDefault();
      const next = buttons.at((position + step) % buttons.length);
      next?.focus();
      next?.click();
    },
  },
};
