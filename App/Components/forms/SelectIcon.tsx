import { StyleSheet, View } from 'react-native';
import { Icon } from '../pictures/Icon';
import { FormInputStyles } from './FormInputStyles';

const styles = StyleSheet.create({ place: { position: 'absolute', top: 0, right: 0, pointerEvents: 'none' } });

/** The arrow at the end of a select field. It lets presses through to the field. */
export function SelectIcon({ disabled }: { disabled?: boolean }) {
  const { icon } = disabled ? FormInputStyles.disabledPickerStyles : FormInputStyles.pickerStyles;
  return (
    <View style={[styles.place, icon]} aria-hidden>
      <Icon variant="material" src="chevron-down" color={disabled ? 'darkText' : 'text'} />
    </View>
  );
}
