import { type StyleProp, StyleSheet, Text, type ViewStyle } from 'react-native';
import { DISPLAY_DATE } from '../../Core/dates';
import { dayjs } from '../../I18n/dates';
import { I18n } from '../../I18n/I18n';
import { ApplicationStyles, Colors, Fonts, Metrics } from '../../Themes';
import { TessarinTouchableOpacity } from '../buttons/TessarinTouchableOpacity';

export const TessarinDatePickerStyles = StyleSheet.create({
  ...ApplicationStyles.screen,
  dateOfBirthOffset: { marginTop: -4 },
  inputLabel: Fonts.style.bodySmallBold,
});
const styles = TessarinDatePickerStyles;

export type TessarinDatePickerProps = {
  value?: Date | string | number | null;
  /** A format of the date library: "LL" is a long date, "LT" a time. */
  format?: string;
  label?: string;
  placeholder?: string;
  isFocused?: boolean;
  isError?: boolean;
  disabled?: boolean;
  onPress?: () => void;
  inputContainerStyle?: StyleProp<ViewStyle>;
  testID?: string;
  analyticsName?: string;
};

/** Shows the chosen date. A tap calls the caller, which opens the picker. */
export default function TessarinDatePicker({
  value,
  format = DISPLAY_DATE,
  label = I18n.t('UpdateProfileScreen.dateOfBirth'),
  placeholder = I18n.t('ProfileScreen.bday'),
  isFocused,
  isError,
  disabled,
  onPress,
  inputContainerStyle,
  testID = 'dateOfBirthPicker',
  analyticsName = 'dateOfBirthPicker',
}: TessarinDatePickerProps) {
  const colorWhen = (isStrong: boolean) => {
    if (isError) return Colors.errorText;
    return isStrong ? Colors.text : Colors.buttonPrimarySelected;
  };
  const underline = {
    borderBottomColor: colorWhen(!!isFocused || !!value),
    borderBottomWidth: isFocused || isError ? 2 : 1,
    marginTop: Metrics.baseMargin * 1.25,
  };
  const shown = value ? dayjs(value).format(format) : placeholder;

  return (
    <TessarinTouchableOpacity
      style={[styles.pickerFormInputContainer, underline, inputContainerStyle]}
      disabled={disabled}
      onPress={onPress}
      analyticsName={analyticsName}
      testID={testID}
      accessibilityRole="button"
      aria-label={value ? `${label}, ${shown}` : placeholder}
      aria-expanded={!!isFocused}
    >
      <Text style={[styles.inputLabel, { color: colorWhen(!!isFocused) }]}>{value ? label : ''}</Text>
      <Text style={[value ? styles.pickerFormInputText : styles.pickerFormInputPlaceholder, styles.dateOfBirthOffset]}>
        {shown}
      </Text>
    </TessarinTouchableOpacity>
  );
}
