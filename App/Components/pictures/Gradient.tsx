import { View, type ViewProps, type ViewStyle } from 'react-native';

/** The style of a view that is painted with a gradient, given as browsers write one: "to right, #FF0000, #00FF00 90%". */
export function gradientStyle(gradient: string): ViewStyle {
  const backgroundImage = `linear-gradient(${gradient})`;
  // Phones know the property under its trial name only, browsers under its own.
  const style: object = { backgroundImage, experimental_backgroundImage: backgroundImage };
  return style;
}

type GradientProps = ViewProps & {
  from: string;
  to: string;
  direction?: 'to bottom right' | 'to bottom left' | 'to bottom';
};

export function Gradient({ from, to, direction = 'to bottom right', style, ...props }: GradientProps) {
  return <View {...props} style={[gradientStyle(`${direction}, ${from}, ${to}`), style]} />;
}
