import { memo, useImperativeHandle, useRef } from 'react';
import { type FlatList, type NativeScrollEvent, type NativeSyntheticEvent, StyleSheet, View } from 'react-native';
import { ResponsiveFlatList } from '../../Components/layout/ResponsiveFlatList';
import { Metrics } from '../../Themes/metrics';
import { AT_BOTTOM, type MessageListProps } from './MessageList.types';

/** The list is upside down and starts with the newest post, so that it begins at the bottom of the screen. */
export const MessageList = memo(({ ref, ids, renderPost, children, onAtBottom, onNearOldest }: MessageListProps) => {
  const list = useRef<FlatList<string | number>>(null);
  useImperativeHandle(ref, () => ({
    scrollToNewest: (animated) => list.current?.scrollToOffset({ offset: 0, animated }),
  }));

  function onScroll({ nativeEvent }: NativeSyntheticEvent<NativeScrollEvent>) {
    const { contentOffset, contentSize, layoutMeasurement } = nativeEvent;
    onAtBottom(contentOffset.y < AT_BOTTOM);
    const unread = contentSize.height - layoutMeasurement.height - contentOffset.y;
    onNearOldest(unread < layoutMeasurement.height / 2);
  }

  return (
    <ResponsiveFlatList
      ref={list}
      inverted
      data={ids}
      keyExtractor={String}
      renderItem={({ index }) => <>{renderPost(index)}</>}
      ListHeaderComponent={<View>{children}</View>}
      onScroll={onScroll}
      scrollEventThrottle={16}
      // Also covers a conversation that is too short to scroll.
      onEndReached={() => onNearOldest(true)}
      onEndReachedThreshold={0.5}
      maintainVisibleContentPosition={{ minIndexForVisible: 0, autoscrollToTopThreshold: 0 }}
      keyboardShouldPersistTaps="handled"
      contentContainerStyle={styles.list}
      contentContainerInnerStyle={styles.posts}
      testID="conversation"
    />
  );
});

const styles = StyleSheet.create({
  list: { flex: 1 },
  posts: { paddingHorizontal: Metrics.baseMargin },
});
