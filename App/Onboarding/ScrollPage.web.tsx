import { View, type ViewStyle } from 'react-native';
import type { ScrollPageProps } from './ScrollPage.types';

const scrolling = { overflowY: 'auto' } as ViewStyle;

/** Without the toolkit's scroll view, which would be the largest part of the first screen's code. */
export const ScrollPage = ({ contentStyle, style, children, ...props }: ScrollPageProps) => (
  <View {...props} style={[scrolling, style]}>
    <View style={[{ minHeight: '100%' }, contentStyle]}>{children}</View>
  </View>
);
