import { type FieldPath, type FieldValues, useController } from 'react-hook-form';
import type { BoundField } from './boundField';
import { FormTextInput, type FormTextInputProps } from './FormTextInput';

export type ControllerInputProps<Values extends FieldValues, Name extends FieldPath<Values>> = BoundField<
  Values,
  Name
> &
  Pick<
    FormTextInputProps,
    | 'autoFocus'
    | 'testID'
    | 'label'
    | 'isFocused'
    | 'infotip'
    | 'keyboardType'
    | 'autoComplete'
    | 'autoCapitalize'
    | 'autoCorrect'
    | 'onSubmitEditing'
    | 'onFocus'
    | 'disabled'
    | 'isSecureEntry'
    | 'placeholder'
    | 'hide'
  >;

export function ControllerInput<Values extends FieldValues, Name extends FieldPath<Values>>({
  control,
  name,
  rules,
  keyboardType = 'default',
  ...input
}: ControllerInputProps<Values, Name>) {
  const { field, fieldState } = useController({ control, name, rules });
  return (
    <FormTextInput
      {...input}
      ref={field.ref}
      value={field.value ?? ''}
      onChangeText={field.onChange}
      onBlur={field.onBlur}
      error={fieldState.error?.message}
      keyboardType={keyboardType}
      returnKeyType="next"
    />
  );
}

export default ControllerInput;
