import type { ChangeEvent } from 'react';
import { View } from 'react-native';
import { unstable_createElement } from 'react-native-web';
import { colorScheme } from '../../Themes/colorScheme';
import { FormInputStyles } from './FormInputStyles';
import { positionOf, type SelectControlProps } from './SelectControl.types';
import { SelectIcon } from './SelectIcon';

const fill = {
  width: '100%',
  borderWidth: 0,
  paddingRight: 36,
  textOverflow: 'ellipsis',
  colorScheme,
};

/** The browser's select field. */
export function SelectControl<Value>({
  ref,
  value,
  onValueChange,
  onFocus,
  items,
  placeholder = '',
  disabled,
  label,
  isInvalid,
  describedBy,
}: SelectControlProps<Value>) {
  const styles = disabled ? FormInputStyles.disabledPickerStyles : FormInputStyles.pickerStyles;
  const chosen = positionOf(items, value);
  return (
    <View>
      {unstable_createElement('select', {
        ref,
        style: [styles.inputWeb, fill, chosen < 0 && { color: styles.placeholder.color }],
        value: String(chosen),
        onChange: (event: ChangeEvent<HTMLSelectElement>) =>
          onValueChange?.(items[Number(event.target.value)]?.value ?? null),
        onFocus,
        disabled,
        'aria-label': label,
        'aria-invalid': isInvalid,
        'aria-describedby': describedBy,
        children: [{ label: placeholder }, ...items].map((item, position) => (
          <option key={item.label} value={position - 1}>
            {item.label}
          </option>
        )),
      })}
      <SelectIcon disabled={disabled} />
    </View>
  );
}
