import { useEffect, useState } from 'react';
import { Keyboard, KeyboardAvoidingView, type KeyboardAvoidingViewProps } from 'react-native';

/**
 * Android draws the app under the keyboard, as it does under its bars. What it says of a keyboard that has gone is wrong by
 * the height of those bars, and the toolkit's view would leave a gap of it: so that view only works while there is one.
 */
export function AboveKeyboard({ enabled = true, ...view }: KeyboardAvoidingViewProps) {
  const [isKeyboardShown, setIsKeyboardShown] = useState(() => Keyboard.isVisible());
  useEffect(() => {
    const listeners = [
      Keyboard.addListener('keyboardDidShow', () => setIsKeyboardShown(true)),
      Keyboard.addListener('keyboardDidHide', () => setIsKeyboardShown(false)),
    ];
    return () => {
      for (const listener of listeners) listener.remove();
    };
  }, []);
  return <KeyboardAvoidingView {...view} enabled={enabled && isKeyboardShown} />;
}
