import { Keyboard } from 'react-native';
import { device } from '../../Platform/device';

/** For forms that are being sent. In browsers, the field keeps the focus, so that a refused text can be typed again. */
export function hideKeyboard(): void {
  if (device.platform !== 'web') Keyboard.dismiss();
}
