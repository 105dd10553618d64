import type { FieldPath, FieldValues, UseControllerProps } from 'react-hook-form';

/** What ties a field to the form of its screen. The form's default values and moments of checking are the screen's. */
export type BoundField<Values extends FieldValues, Name extends FieldPath<Values>> = Required<
  Pick<UseControllerProps<Values, Name>, 'control' | 'name'>
> &
  Pick<UseControllerProps<Values, Name>, 'rules'>;
