import { useImperativeHandle, useRef } from 'react';
import { type NativeScrollEvent, type NativeSyntheticEvent, ScrollView, View } from 'react-native';
import type { CarouselProps } from './CarouselComponent.types';

/** Shows slides side by side, which the member swipes through. */
export function CarouselComponent<Slide>({
  data = [],
  renderItem,
  width,
  height,
  onProgressChange,
  enabled = true,
  ref,
}: CarouselProps<Slide>) {
  const scroll = useRef<ScrollView>(null);
  const offset = useRef(0);
  useImperativeHandle(ref, () => ({
    getCurrentIndex: () => Math.round(offset.current / width),
    scrollTo: ({ index }) => scroll.current?.scrollTo({ x: index * width }),
  }));

  const onScroll = ({ nativeEvent }: NativeSyntheticEvent<NativeScrollEvent>) => {
    offset.current = nativeEvent.contentOffset.x;
    onProgressChange?.(-offset.current, offset.current / width);
  };

  return (
    <ScrollView
      ref={scroll}
      horizontal
      pagingEnabled
      scrollEnabled={enabled}
      showsHorizontalScrollIndicator={false}
      scrollEventThrottle={16}
      onScroll={onScroll}
      style={{ width, height }}
    >
      {data.map((slide, index) => (
        // biome-ignore lint/suspicious/noArrayIndexKey: slides have no id and never move
        <View key={index} style={{ width, height }}>
          {renderItem(slide)}
        </View>
      ))}
    </ScrollView>
  );
}
