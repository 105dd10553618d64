import { useEffect, useState } from 'react';
import { Keyboard } from 'react-native';

/** Stays false where the system does not announce its keyboard: on Android and in a browser. */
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
