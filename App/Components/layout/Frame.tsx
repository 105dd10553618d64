import type { Ref } from 'react';
import { View, type ViewProps } from 'react-native';

const marked = (name: string): object => ({ dataSet: { [name]: '' } });

/**
 * Holds a `FrameContent` that scrolls in itself, and a header or a footer that stays. In a browser's low windows they would
 * leave no room, so there they scroll with the content (`lowWindows.web.ts`).
 */
export const Frame = (props: ViewProps) => <View {...props} {...marked('frame')} />;

/** Gets all the height that the rest of the `Frame` leaves. */
export const FrameContent = (props: ViewProps & { ref?: Ref<View> }) => <View {...props} {...marked('frameContent')} />;

/** For a scroll view whose parts shrink to share its height. In low windows they keep theirs, and scroll. */
export const keepsHeights = marked('keepsHeights');
