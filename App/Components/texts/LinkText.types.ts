import type { TextProps } from 'react-native';

export type LinkTextProps = Omit<TextProps, 'onPress'> & {
  address: string;
  /** What a press does, when it is more than opening the address. */
  open?: (address: string) => void;
};
