import { TextInput } from 'react-native';
import { device } from '../Platform/device';
import { systemLook } from '../Platform/systemLook';

/** Android measures from the lower edge of its status bar, but the app begins above that. */
const aboveMeasure = device.platform === 'android' ? systemLook.statusBarHeight() : 0;

/** Tells where in the window the field lies in which the member is typing, if any. */
export function findTypingPlace(found: (top: number, bottom: number) => void): void {
  TextInput.State.currentlyFocusedInput()?.measureInWindow((_x, y, _width, height) => {
    const top = y + aboveMeasure;
    found(top, top + height);
  });
}
