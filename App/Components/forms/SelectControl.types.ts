import type { Ref } from 'react';

export type Choice<Value> = { label: string; value: Value; key?: string | number };

export type SelectControlProps<Value> = {
  /** Lets a form move the focus here. Only browsers use it. */
  ref?: Ref<{ focus(): void }>;
  value?: Value | null;
  /** Gets null if the member chooses the empty item. */
  onValueChange?: (value: Value | null) => void;
  onFocus?: () => void;
  items: readonly Choice<Value>[];
  /** The label of the empty item. */
  placeholder?: string;
  disabled?: boolean;
  label?: string;
  isInvalid?: boolean;
  /** The id of the text that describes the field. */
  describedBy?: string;
};

/** The index of a value, because pickers only support text as values; -1 is the empty item. */
export const positionOf = <Value>(items: readonly Choice<Value>[], value: unknown): number =>
  items.findIndex((item) => item.value === value);
