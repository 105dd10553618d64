import { StyleSheet, type TextStyle } from 'react-native';
import { Colors, Fonts, Metrics } from '../../Themes';
import { raised } from '../cards/raised';

const { baseMargin } = Metrics;

const inputStyles = {
  ...Fonts.style.bodyLarge,
  backgroundColor: Colors.elementsBg,
  lineHeight: 21,
  color: Colors.text,
  paddingHorizontal: baseMargin * 0.75,
  height: 46,
  elevation: 2,
  ...raised,
  borderRadius: baseMargin / 2,
} satisfies TextStyle;

const disabledInputStyles = {
  ...inputStyles,
  backgroundColor: Colors.elementsBorder,
  color: Colors.deactivatedElementBg,
} satisfies TextStyle;

const icon = { marginTop: 14, marginRight: baseMargin / 2 };
const ownLook = { WebkitAppearance: 'none', MozAppearance: 'none' };

const selectStyles = (field: TextStyle, placeholderColor: TextStyle['color']) => ({
  inputIOS: field,
  inputAndroid: { ...field, padding: 0 },
  inputWeb: { ...field, ...ownLook },
  placeholder: { ...field, color: placeholderColor },
});

/** The styles of all text and select fields. */
export const FormInputStyles = {
  inputStyles,
  disabledInputStyles,
  pickerStyles: { ...selectStyles(inputStyles, Colors.textSecondary), icon },
  disabledPickerStyles: {
    ...selectStyles(disabledInputStyles, disabledInputStyles.color),
    icon: { ...icon, color: Colors.deactivatedElementBg },
  },
  ...StyleSheet.create({
    tooltipStyles: { position: 'absolute', top: 10, right: baseMargin / 2 },
  }),
};
