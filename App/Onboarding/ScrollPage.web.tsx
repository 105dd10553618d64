import { View, type ViewStyle } from 'react-native';
import type { ScrollPageProps } from './ScrollPage.types';

const scrolling = { overflowY: 'auto' } as ViewStyle;

/** The toolkit's scroll view would be the heaviest thing on the first screen. */
export const ScrollPage = ({ contentStyle, style, children, ...props }: ScrollPageProps) => (
  <View {...props} style={[scrolling, style]}>
    <View style={[{ minHeight: '100%' }, contentStyle]}>{children}</View>
  </View>
);
