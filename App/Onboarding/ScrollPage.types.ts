import type { StyleProp, ViewProps, ViewStyle } from 'react-native';

/** A page as high as the screen, which scrolls only when its content is higher. */
export type ScrollPageProps = ViewProps & { contentStyle?: StyleProp<ViewStyle> };
