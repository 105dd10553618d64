import type { TextProps } from 'react-native';

export type LinkTextProps = Omit<TextProps, 'onPress'> & {
  address: string;
  /** Replaces the default, which opens the address. */
  open?: (address: string) => void;
};
