import { type FieldPath, type FieldPathValue, type FieldValues, useController } from 'react-hook-form';
import type { BoundField } from './boundField';
import { Picker, type PickerProps } from './Picker';

export type ControllerPickerProps<Values extends FieldValues, Name extends FieldPath<Values>> = BoundField<
  Values,
  Name
> &
  Pick<
    PickerProps<FieldPathValue<Values, Name>>,
    'placeholder' | 'label' | 'items' | 'testID' | 'isFocused' | 'infotip' | 'disabled'
  >;

export function ControllerPicker<Values extends FieldValues, Name extends FieldPath<Values>>({
  control,
  name,
  rules = {},
  ...picker
}: ControllerPickerProps<Values, Name>) {
  const { field, fieldState } = useController({ control, name, rules });
  return (
    <Picker
      {...picker}
      ref={field.ref}
      value={field.value}
      onValueChange={field.onChange}
      error={fieldState.error?.message}
    />
  );
}

export default ControllerPicker;
