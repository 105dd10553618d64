import { TextInput } from 'react-native';
import type { GrowingInputProps } from './GrowingInput.types';
import { inputText } from './inputText';

/** A text field that grows with its text. */
export const GrowingInput = ({ style, onGrow, ...input }: GrowingInputProps) => (
  <TextInput {...input} multiline onContentSizeChange={onGrow} style={[inputText, style]} />
);
