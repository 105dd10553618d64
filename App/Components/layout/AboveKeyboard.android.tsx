import { useEffect, useState } from 'react';
import { Keyboard, KeyboardAvoidingView, type KeyboardAvoidingViewProps } from 'react-native';

/**
 * Android draws the app under the keyboard and the system bars. When the keyboard closes, Android still reports the
 * height of those bars, and React Native would leave a gap. So its view is only active while the keyboard is open.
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
