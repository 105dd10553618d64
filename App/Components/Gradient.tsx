import { View, type ViewProps, type ViewStyle } from 'react-native';

type GradientProps = ViewProps & { from: string; to: string; direction?: 'to bottom right' | 'to bottom' };

export function Gradient({ from, to, direction = 'to bottom right', style, ...props }: GradientProps) {
  const backgroundImage = `linear-gradient(${direction}, ${from}, ${to})`;
  // Phones know the property under its trial name only, browsers under its own.
  const gradient: object = { backgroundImage, experimental_backgroundImage: backgroundImage };
  return <View {...props} style={[gradient as ViewStyle, style]} />;
}
