/** Keeps its content above the keyboard. */
export { KeyboardAvoidingView as AboveKeyboard } from 'react-native';
