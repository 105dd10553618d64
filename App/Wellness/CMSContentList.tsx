import { useRef, useState } from 'react';
import { FlatList, StyleSheet, View } from 'react-native';
import { TessarinTouchableOpacity } from '../Components/buttons/TessarinTouchableOpacity';
import { ContentCard } from '../Components/cards/ContentCard';
import { Icon } from '../Components/pictures/Icon';
import { Typography } from '../Components/texts/Typography';
import { getContentIcon, navigateToCms } from '../Home/contentItems';
import { I18n } from '../I18n/I18n';
import { device } from '../Platform/device';
import type { ContentItem } from '../Services/contentRecords';
import { Metrics } from '../Themes';

const { baseMargin } = Metrics;
const MAX_WIDTH = device.platform === 'web' ? 392 : 175;
const ITEM_WIDTH = MAX_WIDTH + 2 * 0.75 * baseMargin;

type Props = {
  title?: string;
  data: readonly ContentItem[];
  /** Something to close before an item opens. */
  onPressBeforeNav?: () => void | Promise<void>;
};

/** Items of the library side by side. */
export function CMSContentList({ title, data, onPressBeforeNav }: Props) {
  const list = useRef<FlatList<ContentItem>>(null);
  const [position, setPosition] = useState(0);
  const goTo = (index: number) => {
    setPosition(index);
    list.current?.scrollToOffset({ offset: index * ITEM_WIDTH, animated: true });
  };
  const open = async (item: ContentItem, index: number) => {
    await onPressBeforeNav?.();
    navigateToCms(item, String(index), 'wcArticleScreen', true);
  };
  return (
    <View>
      <View style={styles.header}>
        <Typography variant="h2" style={styles.title} testID={title}>
          {title}
        </Typography>
        <Arrow side="left" disabled={position === 0} onPress={() => goTo(position - 1)} />
        <Arrow side="right" disabled={position >= data.length - 1} onPress={() => goTo(position + 1)} />
      </View>
      <FlatList
        ref={list}
        horizontal
        showsHorizontalScrollIndicator={false}
        contentContainerStyle={styles.items}
        data={data}
        keyExtractor={({ id }) => String(id)}
        renderItem={({ item, index }) => (
          <ContentCard
            title={item.title}
            imageUrl={item.thumbnail?.url}
            icon={getContentIcon(item)}
            info={item.length ? `${item.length} ${I18n.t('WellnessCenter.minute')}` : undefined}
            tag={item.difficulty ?? undefined}
            maxWidth={MAX_WIDTH}
            onPress={() => open(item, index)}
            testID="list-item"
          />
        )}
        testID="contentList"
      />
    </View>
  );
}

type ArrowProps = { side: 'left' | 'right'; disabled: boolean; onPress: () => void };

const Arrow = ({ side, disabled, onPress }: ArrowProps) => (
  <TessarinTouchableOpacity
    onPress={onPress}
    disabled={disabled}
    accessibilityRole="button"
    style={styles.arrow}
    testID={side === 'left' ? 'scrollLeft' : 'scrollRight'}
  >
    <Icon variant="material" src={`chevron-${side}`} size={24} color={disabled ? 'disabled' : 'text'} />
  </TessarinTouchableOpacity>
);

const styles = StyleSheet.create({
  header: { flexDirection: 'row', alignItems: 'center', marginTop: baseMargin, marginHorizontal: baseMargin * 1.5 },
  title: { flex: 1 },
  arrow: { minWidth: 44, minHeight: 44, alignItems: 'center', justifyContent: 'center' },
  items: { paddingHorizontal: baseMargin * 0.75 },
});
