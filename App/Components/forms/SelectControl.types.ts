import type { Ref } from 'react';

export type Choice<Value> = { label: string; value: Value; key?: string | number };

export type SelectControlProps<Value> = {
  /** Lets a form lead the keyboard here. Phones have no use for it. */
  ref?: Ref<{ focus(): void }>;
  value?: Value | null;
  /** Gets null for the empty choice. */
  onValueChange?: (value: Value | null) => void;
  onFocus?: () => void;
  items: readonly Choice<Value>[];
  /** The label of the empty choice. */
  placeholder?: string;
  disabled?: boolean;
  label?: string;
  isInvalid?: boolean;
  /** The id of the line that describes the field. */
  describedBy?: string;
};

/** The choosers of all platforms know texts only, so a choice is told by its position; -1 is the empty one. */
export const positionOf = <Value>(items: readonly Choice<Value>[], value: unknown): number =>
  items.findIndex((item) => item.value === value);
