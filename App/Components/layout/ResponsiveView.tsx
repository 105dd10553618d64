import { View, type ViewProps } from 'react-native';
import { responsive } from './responsiveStyles';

/** Fills the width of a phone, and is a centred column on wider screens. */
export function ResponsiveView({ style, ...props }: ViewProps) {
  return <View {...props} style={[responsive.capped, style]} />;
}

export default ResponsiveView;
