import type { Ref } from 'react';
import { FlatList, type FlatListProps, type StyleProp, type ViewStyle } from 'react-native';
import { responsive } from './responsiveStyles';

type Props<Item> = Omit<FlatListProps<Item>, 'contentContainerStyle'> & {
  /**
   * Applies to the list itself, unless there is a `style`. `ResponsiveScrollView` uses the same name for its outer
   * level.
   */
  contentContainerStyle?: StyleProp<ViewStyle>;
  contentContainerInnerStyle?: StyleProp<ViewStyle>;
  ref?: Ref<FlatList<Item>>;
};

export function ResponsiveFlatList<Item>({ contentContainerStyle, contentContainerInnerStyle, ...props }: Props<Item>) {
  return (
    <FlatList
      style={contentContainerStyle}
      {...props}
      contentContainerStyle={[responsive.capped, contentContainerInnerStyle]}
    />
  );
}

export default ResponsiveFlatList;
