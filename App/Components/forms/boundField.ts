import type { FieldPath, FieldValues, UseControllerProps } from 'react-hook-form';

/** Connects a field to its form. The screen sets the form's default values and decides when it is validated. */
export type BoundField<Values extends FieldValues, Name extends FieldPath<Values>> = Required<
  Pick<UseControllerProps<Values, Name>, 'control' | 'name'>
> &
  Pick<UseControllerProps<Values, Name>, 'rules'>;
