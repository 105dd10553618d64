import { useEffect, useState } from 'react';
import { Keyboard } from 'react-native';

/** Always false on Android and in browsers, where the system doesn't announce the keyboard. */
export function useKeyboardVisible(): boolean {
  const [isVisible, setIsVisible] = useState(false);
  useEffect(() => {
    const listeners = [
      Keyboard.addListener('keyboardWillShow', () => setIsVisible(true)),
      Keyboard.addListener('keyboardWillHide', () => setIsVisible(false)),
    ];
    return () => {
      for (const listener of listeners) listener.remove();
    };
  }, []);
  return isVisible;
}
