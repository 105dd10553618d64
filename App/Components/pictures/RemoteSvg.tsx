import { SvgUri } from 'react-native-svg';
import type { RemoteSvgProps } from './RemoteSvg.types';

export function RemoteSvg({ uri, size, color, style, testID }: RemoteSvgProps) {
  return <SvgUri uri={uri} width={size} height={size} fill={color} color={color} style={style} testID={testID} />;
}
