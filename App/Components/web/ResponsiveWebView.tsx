import { View, type ViewProps } from 'react-native';
import { responsive } from '../layout/responsiveStyles';

/** Gives web content the same width as the app's own. */
export function ResponsiveWebView({ style, ...props }: ViewProps) {
  return <View {...props} style={[responsive.capped, responsive.webView, style]} />;
}

export default ResponsiveWebView;
