import { useLayoutEffect, useRef, useState } from 'react';
import { FlatList, type StyleProp, StyleSheet, TouchableOpacity, View, type ViewStyle } from 'react-native';
import { ContentCard, type ContentCardProps } from '../Components/cards/ContentCard';
import { Icon } from '../Components/pictures/Icon';
import { Typography } from '../Components/texts/Typography';
import { I18n } from '../I18n/I18n';
import type { ContentItem } from '../Services/contentRecords';
import { Metrics } from '../Themes';
import { getContentIcon } from './contentItems';

const { baseMargin } = Metrics;
/** Each card brings it on every side. */
const CARD_MARGIN = baseMargin * 0.75;

type Props = {
  title?: string;
  titleVariant: 'h2' | 'h3';
  items: readonly ContentItem[];
  cardWidth: number;
  /** Where the title and the first card begin. */
  margin: number;
  /** How far the arrows scroll past the beginning of a card's own margin. */
  inset?: number;
  /** What a card says, and what a press on it does. */
  describe: (item: ContentItem, index: number) => Pick<ContentCardProps, 'info' | 'tag' | 'onPress'>;
  listTestID: string;
  cardTestID: string;
  style?: StyleProp<ViewStyle>;
};

/** Articles, videos and audios of the library in a row that goes on to the side. */
export function ContentCarousel({
  title,
  titleVariant,
  items,
  cardWidth,
  margin,
  inset = 0,
  describe,
  ...look
}: Props) {
  const list = useRef<FlatList>(null);
  const [position, setPosition] = useState(0);
  const length = cardWidth + 2 * CARD_MARGIN;
  const offset = position * length + inset;
  const lastOffset = useRef<number>(undefined);
  useLayoutEffect(() => {
    // This runs again when a covered screen comes back into view, and the member may have swiped on by then.
    if (lastOffset.current === offset) return;
    // The first time nobody has asked for it, and nothing may move under a finger.
    list.current?.scrollToOffset({ offset, animated: lastOffset.current !== undefined });
    lastOffset.current = offset;
  }, [offset]);

  const last = items.length - 1;
  return (
    <View style={look.style}>
      <View style={[styles.header, { marginHorizontal: margin }]}>
        <Typography variant={titleVariant} color="text" style={styles.title} testID={title}>
          {title}
        </Typography>
        <Arrow to="left" isAtEnd={position === 0} onPress={() => setPosition(Math.max(0, position - 1))} />
        <Arrow to="right" isAtEnd={position >= last} onPress={() => setPosition(Math.min(last, position + 1))} />
      </View>
      <FlatList
        ref={list}
        horizontal
        showsHorizontalScrollIndicator={false}
        testID={look.listTestID}
        contentContainerStyle={{ paddingHorizontal: margin - CARD_MARGIN + inset }}
        data={items}
        keyExtractor={({ id }) => String(id)}
        initialNumToRender={3}
        getItemLayout={(_, index) => ({ index, length, offset: index * length })}
        renderItem={({ item, index }) => (
          <View style={{ width: length }}>
            <ContentCard
              title={item.title}
              imageUrl={item.thumbnail?.url}
              icon={getContentIcon(item)}
              maxWidth={cardWidth}
              testID={look.cardTestID}
              {...describe(item, index)}
            />
          </View>
        )}
      />
    </View>
  );
}

type ArrowProps = { to: 'left' | 'right'; isAtEnd: boolean; onPress: () => void };

const Arrow = ({ to, isAtEnd, onPress }: ArrowProps) => (
  <TouchableOpacity
    testID={to === 'left' ? 'scrollLeft' : 'scrollRight'}
    accessibilityRole="button"
    aria-label={I18n.t(`AccessibilityIcons.${to === 'left' ? 'previous' : 'next'}`)}
    disabled={isAtEnd}
    onPress={onPress}
    style={styles.arrow}
  >
    <Icon variant="material" src={`chevron-${to}`} size={24} color={isAtEnd ? 'dim' : 'text'} />
  </TouchableOpacity>
);

const styles = StyleSheet.create({
  header: { flexDirection: 'row', alignItems: 'center', marginTop: baseMargin },
  title: { flex: 1 },
  arrow: { paddingVertical: baseMargin * 0.75, paddingHorizontal: baseMargin / 2 },
});
