import type { FieldValues, FormState } from 'react-hook-form';

/**
 * Something was changed, and every field is right. A form works out only what it has been asked for: with one question
 * after the other, the second would come too late for somebody who fills in a single field.
 */
export const canSubmit = <Values extends FieldValues>({ isDirty, isValid }: FormState<Values>): boolean =>
  isDirty && isValid;
