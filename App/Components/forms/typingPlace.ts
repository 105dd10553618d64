import { TextInput } from 'react-native';

/** Finds the top and bottom of the field in which the member is typing, if there is one. */
export function findTypingPlace(found: (top: number, bottom: number) => void): void {
  TextInput.State.currentlyFocusedInput()?.measureInWindow((_x, top, _width, height) => found(top, top + height));
}
