import { View, type ViewProps, type ViewStyle } from 'react-native';

/** Returns the style for a background with a gradient in CSS syntax, such as "to right, #FF0000, #00FF00 90%". */
export function gradientStyle(gradient: string): ViewStyle {
  const backgroundImage = `linear-gradient(${gradient})`;
  // On phones the property still has its experimental name.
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
