import type { StyleProp, ViewStyle } from 'react-native';

export type RemoteSvgProps = {
  uri: string;
  size: number;
  color: string;
  style?: StyleProp<ViewStyle>;
  testID?: string;
};
