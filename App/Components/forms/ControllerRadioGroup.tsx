import { type FieldPath, type FieldPathValue, type FieldValues, useController } from 'react-hook-form';
import type { BoundField } from './boundField';
import { RadioGroup, type RadioGroupProps } from './RadioGroup';

export type ControllerRadioGroupProps<Values extends FieldValues, Name extends FieldPath<Values>> = BoundField<
  Values,
  Name
> &
  Pick<RadioGroupProps<FieldPathValue<Values, Name>>, 'label' | 'options' | 'buttonContainerStyle' | 'testID'>;

export function ControllerRadioGroup<Values extends FieldValues, Name extends FieldPath<Values>>({
  control,
  name,
  rules = {},
  ...group
}: ControllerRadioGroupProps<Values, Name>) {
  const { field } = useController({ control, name, rules });
  return <RadioGroup {...group} currentValue={field.value} onPress={field.onChange} />;
}

export default ControllerRadioGroup;
