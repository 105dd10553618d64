import type { TextStyle } from 'react-native';
import { device } from '../../Platform/device';
import { Colors } from '../../Themes/colors';
import { Fonts } from '../../Themes/fonts';

/** The height of a field with one line. */
export const INPUT_HEIGHT = device.platform === 'web' ? 48 : 54;

/** The same text size as in the message bubble. Browsers on phones zoom into fields with smaller text. */
export const inputText: TextStyle = {
  ...Fonts.style.body,
  fontSize: 16,
  lineHeight: 20,
  paddingVertical: (INPUT_HEIGHT - 20) / 2,
  paddingLeft: 20,
  color: Colors.text,
};
