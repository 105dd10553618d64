import type { Ref } from 'react';
import type { TextInput, TextInputProps, ViewStyle } from 'react-native';

export type GrowingInputProps = Omit<TextInputProps, 'multiline' | 'onContentSizeChange' | 'style'> & {
  /** Reaches the field itself. */
  ref?: Ref<TextInput>;
  value: string;
  /** Of the field as a whole. It says between which heights the field may grow. */
  style: ViewStyle;
  onGrow?: () => void;
};
