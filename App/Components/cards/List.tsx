import { memo, type ReactNode } from 'react';
import { type StyleProp, View, type ViewStyle } from 'react-native';

type ListProps = { containerStyle?: StyleProp<ViewStyle>; children?: ReactNode };

export const List = memo(({ containerStyle, children }: ListProps) => <View style={containerStyle}>{children}</View>);

export default List;
