import { TextInput } from 'react-native';
import { measureInWindow } from '../windows/measureInWindow';

/** Tells where in the window the field lies in which the member is typing, if any. */
export function findTypingPlace(found: (top: number, bottom: number) => void): void {
  measureInWindow(TextInput.State.currentlyFocusedInput(), (_x, top, _width, height) => found(top, top + height));
}
