import { useEffect, useState } from 'react';
import type { NativeScrollEvent, NativeSyntheticEvent, ScrollViewProps } from 'react-native';
import { device } from '../../Platform/device';

const isBrowser = device.platform === 'web';

/** Less hidden content than this, at the top or the bottom, needs no arrow. */
const TOP_SLACK = 20;
const BOTTOM_SLACK = 40;

/** Whether a scroll view has hidden content, and on which side. */
export function useOverflow() {
  const [offset, setOffset] = useState(0);
  const [visible, setVisible] = useState(0);
  const [content, setContent] = useState(0);
  const [isOverflowing, setIsOverflowing] = useState(false);

  useEffect(() => {
    // A layout changes both heights, but one after the other.
    const timer = setTimeout(() => {
      if (visible && content) setIsOverflowing(isBrowser ? content >= visible : content > visible);
    });
    return () => clearTimeout(timer);
  }, [visible, content]);

  const onScrolled = ({ nativeEvent }: NativeSyntheticEvent<NativeScrollEvent>) =>
    setOffset(nativeEvent.contentOffset.y);

  return {
    isOverflowing,
    hasMoreAbove: isOverflowing && offset > TOP_SLACK,
    hasMoreBelow: isOverflowing && offset < content - visible - BOTTOM_SLACK,
    scrollProps: {
      onLayout: ({ nativeEvent }) => setVisible(nativeEvent.layout.height),
      onContentSizeChange: (_, height) => setContent(height),
      onScrollEndDrag: onScrolled,
      onMomentumScrollEnd: onScrolled,
      ...(isBrowser && { onScroll: onScrolled, scrollEventThrottle: 100 }),
    } satisfies ScrollViewProps,
  };
}
