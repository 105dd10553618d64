import type { TextInputProps, ViewStyle } from 'react-native';

export type GrowingInputProps = Omit<TextInputProps, 'multiline' | 'onContentSizeChange' | 'style'> & {
  value: string;
  /** Of the field as a whole. It says between which heights the field may grow. */
  style: ViewStyle;
  onGrow: () => void;
};
