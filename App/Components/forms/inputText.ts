import type { TextStyle } from 'react-native';
import { device } from '../../Platform/device';
import { Colors } from '../../Themes/colors';
import { Fonts } from '../../Themes/fonts';

/** Of one line. */
export const INPUT_HEIGHT = device.platform === 'web' ? 48 : 54;

/** What is written looks as it will in its bubble. Anything smaller, and phones' browsers would zoom in on the field. */
export const inputText: TextStyle = {
  ...Fonts.style.body,
  fontSize: 16,
  lineHeight: 20,
  paddingVertical: (INPUT_HEIGHT - 20) / 2,
  paddingLeft: 20,
  color: Colors.text,
};
