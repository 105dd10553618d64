import type { TextStyle } from 'react-native';
import { Colors } from '../../Themes/colors';
import { Fonts } from '../../Themes/fonts';

/** What is written looks as it will in its bubble. Anything smaller, and phones' browsers would zoom in on the field. */
export const inputText: TextStyle = {
  ...Fonts.style.body,
  fontSize: 16,
  lineHeight: 20,
  paddingVertical: 14,
  paddingLeft: 20,
  color: Colors.text,
};
