import type { Ref } from 'react';
import { View, type ViewProps } from 'react-native';

const marked = (name: string): object => ({ dataSet: { [name]: '' } });

/**
 * Holds a fixed header or footer and a scrolling `FrameContent`. In low browser windows there would be no room left for
 * the content, so there the header and footer scroll, too (`lowWindows.web.ts`).
 */
export const Frame = (props: ViewProps) => <View {...props} {...marked('frame')} />;

/** Fills the height that is left in the `Frame`. */
export const FrameContent = (props: ViewProps & { ref?: Ref<View> }) => <View {...props} {...marked('frameContent')} />;

/** For a scroll view whose children shrink to share its height. In low windows they keep their heights and scroll. */
export const keepsHeights = marked('keepsHeights');
