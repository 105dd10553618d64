import type { FieldValues, FormState } from 'react-hook-form';

/**
 * Whether the form was changed and all fields are valid. Both properties must be read in every render, because the form
 * only keeps those up to date that have been read.
 */
export const canSubmit = <Values extends FieldValues>({ isDirty, isValid }: FormState<Values>): boolean =>
  isDirty && isValid;
