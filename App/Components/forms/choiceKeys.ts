import type { ChoiceKeys } from './choiceKeys.types';

/** On phones, screen readers and outside keyboards press for us. */
export const choiceKeys: ChoiceKeys = {
  pressWithSpace: () => ({}),
  moveWithArrows: {},
};
