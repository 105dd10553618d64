import type { StyleProp, ViewStyle } from 'react-native';
import { Typography } from '../texts/Typography';
import { ArrowGroup } from './ArrowGroup';
import { RadioButtonAndroid } from './RadioButtonAndroid';

export type RadioOption<Value> = { label: string; value: Value };

export type RadioGroupProps<Value> = {
  label?: string;
  options?: readonly RadioOption<Value>[];
  currentValue?: unknown;
  onPress?: (value: Value) => void;
  buttonContainerStyle?: StyleProp<ViewStyle>;
  testID?: string;
};

export function RadioGroup<Value>({
  label,
  options = [],
  currentValue,
  onPress,
  buttonContainerStyle,
  testID = 'radio-group',
}: RadioGroupProps<Value>) {
  const checked = options.findIndex(({ value }) => value === currentValue);
  return (
    <ArrowGroup style={buttonContainerStyle} role="radiogroup" aria-label={label || undefined} testID={testID}>
      {!!label && <Typography variant="bodyNormalBold">{label}</Typography>}
      {options.map((option, position) => (
        <RadioButtonAndroid
          key={`${typeof option.value} ${option.value}`}
          status={position === checked ? 'checked' : 'unchecked'}
          label={option.label}
          value={option.value}
          onPress={onPress}
          testID={`${testID}-${position}`}
        />
      ))}
    </ArrowGroup>
  );
}

export default RadioGroup;
