import { View, type ViewProps, type ViewStyle } from 'react-native';

/** Runs from the top left corner to the bottom right one. */
export function Gradient({ from, to, style, ...props }: ViewProps & { from: string; to: string }) {
  const backgroundImage = `linear-gradient(to bottom right, ${from}, ${to})`;
  // Phones know the property under its trial name only, browsers under its own.
  const gradient: object = { backgroundImage, experimental_backgroundImage: backgroundImage };
  return <View {...props} style={[gradient as ViewStyle, style]} />;
}
