import { TextInput } from 'react-native';
import type { GrowingInputProps } from './GrowingInput.types';
import { inputText } from './inputText';

/** A field as high as what is written in it. */
export const GrowingInput = ({ style, onGrow, ...input }: GrowingInputProps) => (
  <TextInput {...input} multiline onContentSizeChange={onGrow} style={[inputText, style]} />
);
