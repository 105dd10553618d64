import type { ReactNode, Ref } from 'react';
import { ScrollView, type ScrollViewProps, type StyleProp, View, type ViewStyle } from 'react-native';
import { responsive } from './responsiveStyles';
import { ScrollIntoViewHost } from './ScrollIntoView';

type Props = ScrollViewProps & {
  /** Provides `useScrollIntoView` to the views inside. */
  wrapIntoView?: boolean;
  contentContainerInnerStyle?: StyleProp<ViewStyle>;
  /** Shown below the column, and may be wider. */
  footer?: ReactNode;
  ref?: Ref<ScrollView>;
};

export function ResponsiveScrollView({
  children,
  wrapIntoView = false,
  contentContainerStyle,
  contentContainerInnerStyle,
  footer,
  ...props
}: Props) {
  const Scroll = wrapIntoView ? ScrollIntoViewHost : ScrollView;
  return (
    <Scroll {...props} contentContainerStyle={[responsive.centredContent, contentContainerStyle]}>
      <View style={[responsive.column, contentContainerInnerStyle]}>{children}</View>
      {footer}
    </Scroll>
  );
}

export default ResponsiveScrollView;
