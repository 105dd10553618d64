import { memo, type ReactElement, type ReactNode, useMemo } from 'react';
import { type FlatListProps, StyleSheet, View } from 'react-native';
import { raised } from '../Components/cards/raised';
import { NetworkWrapper } from '../Components/layout/NetworkWrapper';
import { ResponsiveFlatList } from '../Components/layout/ResponsiveFlatList';
import { Icon } from '../Components/pictures/Icon';
import { Typography } from '../Components/texts/Typography';
import { I18n } from '../I18n/I18n';
import { Colors, Metrics } from '../Themes';

export const SUBTITLE_VARIANT = { DEFAULT: 'default', ERROR: 'error' } as const;

export type RankedListItem = {
  rank: number;
  title: string;
  subtitle?: string;
  subtitleVariant?: (typeof SUBTITLE_VARIANT)[keyof typeof SUBTITLE_VARIANT];
  value: string;
  /** This is the member's own row. */
  highlighted?: boolean;
};

type RankedListProps = Omit<FlatListProps<RankedListItem>, 'data' | 'renderItem' | 'contentContainerStyle'> & {
  items?: readonly RankedListItem[];
  loading?: boolean;
  retry?: boolean;
  onRetryPress?: () => void;
  /** The index of the row after which some places are left out. */
  separatorIndex?: number | null;
  headerComponent?: ReactElement | null;
  title: string;
  /** The title of the column with the results. */
  valueLabelTitle?: string;
  emptyTitle?: string;
  emptyCopy?: string;
  /** Replaces the title and text shown for an empty list. */
  emptyComponent?: ReactNode;
};

const NONE: readonly RankedListItem[] = [];

/** The places and results of all participants, below a header. */
export function RankedList({
  items = NONE,
  loading = false,
  retry = false,
  onRetryPress,
  separatorIndex,
  headerComponent,
  title,
  valueLabelTitle,
  emptyTitle,
  emptyCopy,
  emptyComponent,
  ...list
}: RankedListProps) {
  const shared = useMemo(() => {
    const seen = new Set<number>();
    return new Set(items.map(({ rank }) => rank).filter((rank) => seen.has(rank) || !seen.add(rank)));
  }, [items]);

  return (
    <ResponsiveFlatList
      // The rows can't be pressed, so the list must be focusable itself to be scrolled with the keyboard.
      tabIndex={0}
      contentContainerInnerStyle={styles.content}
      {...list}
      data={items}
      keyExtractor={({ rank }, index) => `${rank} ${index}`}
      renderItem={({ item, index }) => (
        <RankedListRow item={item} isShared={shared.has(item.rank)} renderSeparator={index === separatorIndex} />
      )}
      ListHeaderComponent={
        <>
          {headerComponent}
          <View style={styles.header}>
            <Typography variant="h3" style={styles.title}>
              {title}
            </Typography>
            <Typography variant="captionBold">{valueLabelTitle?.toLocaleUpperCase(I18n.baseLocale)}</Typography>
          </View>
        </>
      }
      ListEmptyComponent={
        <View style={styles.empty}>
          <NetworkWrapper loading={loading} error={retry} refresh={onRetryPress} testID="retry">
            {emptyComponent ?? (
              <>
                <Typography variant="h3" align="center">
                  {emptyTitle}
                </Typography>
                <Typography variant="captionBold" align="center">
                  {emptyCopy}
                </Typography>
              </>
            )}
          </NetworkWrapper>
        </View>
      }
    />
  );
}

/** With larger letters, the place and the result would leave no room for the name. */
const GROWTH = 1.2;

type RowProps = { item: RankedListItem; isShared?: boolean; renderSeparator?: boolean };

export const RankedListRow = memo(({ item, isShared, renderSeparator }: RowProps) => {
  const { rank, title, subtitle, value, highlighted } = item;
  const isError = item.subtitleVariant === SUBTITLE_VARIANT.ERROR;
  // The highlight is a light colour even in dark mode.
  const color = highlighted ? 'darkText' : 'text';
  return (
    <>
      <View style={[styles.row, highlighted && styles.highlighted]} testID="ranked-list-row">
        <Typography variant="h2" color={color} style={styles.place}>{`${rank}${isShared ? ' =' : ''}`}</Typography>
        <View style={styles.avatar} aria-hidden>
          <Typography variant="subheaderBold" color="background">
            {[...title][0]?.toLocaleUpperCase(I18n.baseLocale)}
          </Typography>
        </View>
        <View style={styles.body}>
          <Typography variant="bodyLargeBold" color={color} numberOfLines={2} maxFontSizeMultiplier={GROWTH}>
            {title}
          </Typography>
          {!!subtitle && (
            <View style={styles.subtitle}>
              {isError && <Icon variant="materialIcons" src="error" size={12} color="error" />}
              <Typography
                variant="bodySmall"
                maxFontSizeMultiplier={GROWTH}
                color={isError ? 'error' : color}
                style={styles.subtitleText}
                testID="subtitle"
              >
                {subtitle}
              </Typography>
            </View>
          )}
        </View>
        <Typography variant="subheaderBold" color={color} maxFontSizeMultiplier={GROWTH}>
          {value}
        </Typography>
      </View>
      {renderSeparator && (
        <View style={styles.separator} testID="separator">
          <Icon variant="materialIcons" src="drag-handle" size={Metrics.icons.small} color="dim" />
        </View>
      )}
    </>
  );
});

const { baseMargin, bottomSpace } = Metrics;

const line = { borderBottomWidth: 1, borderBottomColor: Colors.elementsBorder } as const;
const row = {
  ...line,
  flexDirection: 'row',
  alignItems: 'center',
  paddingHorizontal: baseMargin * 1.5,
  paddingVertical: baseMargin,
  backgroundColor: Colors.elementsBg,
} as const;

const styles = StyleSheet.create({
  content: { paddingBottom: bottomSpace + baseMargin },
  header: { ...row, ...raised, flexWrap: 'wrap', justifyContent: 'space-between', gap: baseMargin },
  title: { flexShrink: 1 },
  empty: {
    alignItems: 'center',
    gap: baseMargin / 2,
    paddingVertical: baseMargin * 2,
    paddingHorizontal: baseMargin * 1.5,
    backgroundColor: Colors.elementsBg,
  },
  row,
  highlighted: { backgroundColor: Colors.selected },
  // A minimum width aligns the names, as shared places are wider.
  place: { minWidth: baseMargin * 3 },
  avatar: {
    width: baseMargin * 2,
    height: baseMargin * 2,
    borderRadius: baseMargin,
    marginLeft: baseMargin / 2,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: Colors.accentLight,
  },
  body: { flex: 1, marginHorizontal: baseMargin },
  subtitle: { flexDirection: 'row', alignItems: 'center', gap: 4, marginTop: baseMargin / 4 },
  subtitleText: { flexShrink: 1 },
  separator: { ...line, ...raised, alignItems: 'center', padding: baseMargin * 0.6, backgroundColor: Colors.appBg },
});
