import { memo, type ReactNode } from 'react';
import { type StyleProp, View, type ViewStyle } from 'react-native';

type ListProps = { containerStyle?: StyleProp<ViewStyle>; testID?: string; children?: ReactNode };

export const List = memo(({ containerStyle, testID, children }: ListProps) => (
  <View style={containerStyle} testID={testID}>
    {children}
  </View>
));

export default List;
