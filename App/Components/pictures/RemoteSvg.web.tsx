import { Image } from 'react-native';
import type { RemoteSvgProps } from './RemoteSvg.types';

export function RemoteSvg({ uri, size, color, testID }: RemoteSvgProps) {
  const style = { width: size, height: size };
  return <Image source={{ uri }} resizeMode="contain" tintColor={color} style={style} testID={testID} />;
}
