import type { StyleProp, ViewProps, ViewStyle } from 'react-native';

/** A page as high as the screen. It scrolls only if its content is higher. */
export type ScrollPageProps = ViewProps & { contentStyle?: StyleProp<ViewStyle> };
