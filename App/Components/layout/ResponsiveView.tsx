import { View, type ViewProps } from 'react-native';
import { responsive } from './responsiveStyles';

/** As wide as a phone, and a centred column on anything wider. */
export function ResponsiveView({ style, ...props }: ViewProps) {
  return <View {...props} style={[responsive.capped, style]} />;
}

export default ResponsiveView;
