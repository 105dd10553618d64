import { Image, type ImageProps } from 'react-native';

export const SIZES = { small: 16, regular: 24, medium: 32, large: 40 } as const;

/** A round picture. */
export function Avatar({ size = 'medium', style, ...image }: ImageProps & { size?: keyof typeof SIZES }) {
  const side = SIZES[size];
  return <Image {...image} style={[{ width: side, height: side, borderRadius: side }, style]} />;
}
