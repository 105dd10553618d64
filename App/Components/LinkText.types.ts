import type { TextProps } from 'react-native';

export type LinkTextProps = Omit<TextProps, 'onPress'> & { address: string };
