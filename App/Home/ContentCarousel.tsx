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
/** The margin that each card adds on every side. */
const CARD_MARGIN = baseMargin * 0.75;

type Props = {
  title?: string;
  titleVariant: 'h2' | 'h3';
  items: readonly ContentItem[];
  cardWidth: number;
  /** The distance from the edge of the screen to the title and the first card. */
  margin: number;
  /** Added to the scroll position when the arrows are used, to skip part of a card's margin. */
  inset?: number;
  /** The texts of a card, and what happens when it is pressed. */
  describe: (item: ContentItem, index: number) => Pick<ContentCardProps, 'info' | 'tag' | 'onPress'>;
  listTestID: string;
  cardTestID: string;
  style?: StyleProp<ViewStyle>;
};

/** Articles, videos and audios of the library, in a row that scrolls sideways. */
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
    // The effect also runs when a covered screen comes back into view, and must not undo the member's own scrolling.
    if (lastOffset.current === offset) return;
    // No animation at first: the member hasn't pressed anything yet, so nothing should be seen to move.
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
