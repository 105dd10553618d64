import { type FieldPath, type FieldValues, useController } from 'react-hook-form';
import type { BoundField } from './boundField';
import { Checkbox, type CheckboxProps } from './Checkbox';

export type ControllerCheckboxProps<Values extends FieldValues, Name extends FieldPath<Values>> = BoundField<
  Values,
  Name
> &
  Pick<CheckboxProps, 'label' | 'testID'>;

export function ControllerCheckbox<Values extends FieldValues, Name extends FieldPath<Values>>({
  control,
  name,
  rules = {},
  ...checkbox
}: ControllerCheckboxProps<Values, Name>) {
  const { field } = useController({ control, name, rules });
  return (
    <Checkbox
      {...checkbox}
      status={field.value ? 'checked' : 'unchecked'}
      onPress={() => field.onChange(!field.value)}
    />
  );
}

export default ControllerCheckbox;
