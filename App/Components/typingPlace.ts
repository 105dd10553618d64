import { TextInput } from 'react-native';

/** Tells where in the window the field lies in which the member is typing, if any. */
export function findTypingPlace(found: (top: number, bottom: number) => void): void {
  TextInput.State.currentlyFocusedInput()?.measureInWindow((_x, top, _width, height) => found(top, top + height));
}
