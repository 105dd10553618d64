import type { Ref } from 'react';
import type { TextInput, TextInputProps, ViewStyle } from 'react-native';

export type GrowingInputProps = Omit<TextInputProps, 'multiline' | 'onContentSizeChange' | 'style'> & {
  /** The text field itself. */
  ref?: Ref<TextInput>;
  value: string;
  /** For the whole field, including its minimum and maximum height. */
  style: ViewStyle;
  onGrow?: () => void;
};
