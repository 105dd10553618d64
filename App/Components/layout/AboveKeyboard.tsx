/** Keeps what is in it clear of the keyboard. */
export { KeyboardAvoidingView as AboveKeyboard } from 'react-native';
