import { useFocusEffect } from '@react-navigation/native';
import { useCallback, useLayoutEffect, useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useStore } from 'react-redux';
import { Button } from '../../Components/buttons/Button';
import { PrimaryButton } from '../../Components/buttons/Buttons';
import { Toggles } from '../../Components/buttons/Toggles';
import { ResponsiveScrollView } from '../../Components/layout/ResponsiveScrollView';
import { Spinner } from '../../Components/motion/Spinner';
import { Icon } from '../../Components/pictures/Icon';
import { Typography } from '../../Components/texts/Typography';
import type { HomeWidgetProps } from '../../Home/homeWidgets';
import { contentActions, selectCmsFeedState } from '../../Home/state/content';
import { useTabButton } from '../../Home/useTabButton';
import { I18n } from '../../I18n/I18n';
import { selectEligibleServices } from '../../Navigation/memberState';
import type { ContentFeed } from '../../Services/contentRecords';
import { useAppDispatch, useAppSelector } from '../../Store/hooks';
import type { RootState } from '../../Store/rootReducer';
import { Colors, Metrics } from '../../Themes';
import { CMSContentList } from '../CMSContentList';
import { Filters } from './Filters';
import {
  countItemsBasedOnNewFilters,
  countModifiedFilters,
  getFilteredToggles,
  INITIAL_LIBRARY_FILTERS,
} from './filters';
import { useChoice } from './useChoice';

/** Stored feeds don't contain their language, so this looks at the items. */
function isInAnotherLanguage(feed: ContentFeed, language: string): boolean {
  const items = feed.content_categories.flatMap(({ content_subcategories }) =>
    content_subcategories.flatMap(({ data }) => data),
  );
  return items.length > 0 && !items.some((item) => (item.locale ?? item.language) === language);
}

/**
 * Loads the feed when the tab opens, and again on a return without one, because another tab's request may have
 * cancelled it.
 */
function useFeed(contentId: string, locale: string) {
  const dispatch = useAppDispatch();
  const store = useStore<RootState>();
  const request = useCallback(
    () => dispatch(contentActions.getCmsFeed({ contentId, locale })),
    [dispatch, contentId, locale],
  );
  const lastRequest = useRef<typeof request>(undefined);
  // A layout effect, because a stored feed in another language would look like an error until the request starts.
  useLayoutEffect(() => {
    // The effect also runs when a covered screen comes back into view.
    if (lastRequest.current === request) return;
    lastRequest.current = request;
    request();
  }, [request]);
  useFocusEffect(
    useCallback(() => {
      const { data, processing, error } = selectCmsFeedState(store.getState()) ?? {};
      const feed = data?.[contentId];
      if (!processing && (error || !feed || isInAnotherLanguage(feed, locale))) request();
    }, [store, contentId, locale, request]),
  );
  const { data, processing = false, error = false } = useAppSelector(selectCmsFeedState) ?? {};
  return { feed: data?.[contentId], processing, error, request };
}

/** A part of the library, with articles, videos and audios. */
export function CmsFeedScreen({ contentId = '' }: HomeWidgetProps) {
  const eligibleServices = useAppSelector(selectEligibleServices);
  const languageFilters = useChoice<string | undefined>(I18n.baseLocale);
  const language = languageFilters.tried ?? I18n.baseLocale;
  const { feed, processing, error, request } = useFeed(contentId, language);
  const categories = feed?.content_categories ?? [];
  const [position, setPosition] = useState(0);
  const open = position < categories.length ? position : 0;
  const category = categories[open]?.content_subcategories;
  const libraryFilters = useChoice(INITIAL_LIBRARY_FILTERS, category);
  const [isFiltering, setIsFiltering] = useState(false);

  const select = (filters: typeof INITIAL_LIBRARY_FILTERS) =>
    countItemsBasedOnNewFilters(category ?? [], { language, filters, eligibleServices });
  const { library } = select(libraryFilters.applied);

  const isNarrowed = countModifiedFilters(libraryFilters.applied) > 0;
  const filterButton = useCallback(
    () => <FilterButton isNarrowed={isNarrowed} onPress={() => setIsFiltering(true)} />,
    [isNarrowed],
  );
  useTabButton(feed ? filterButton : undefined);

  const toggles = getFilteredToggles(categories, eligibleServices);
  const isForeign = feed !== undefined && isInAnotherLanguage(feed, language);
  const isMissing = !feed || isForeign;
  const hasFailed = error || (isForeign && !processing);
  return (
    <>
      {hasFailed ? (
        <Retry onPress={request} />
      ) : (
        <View style={styles.container} testID="library">
          <ResponsiveScrollView>
            {feed && toggles.length > 1 && (
              <View testID="toggles">
                <Toggles toggles={toggles} active={open} onChange={setPosition} />
              </View>
            )}
            {isMissing ? (
              <View style={styles.loading} testID="loading">
                <Spinner />
              </View>
            ) : (
              <View style={styles.list} testID="library-list">
                <View testID="category-section">
                  {library
                    .filter(({ data }) => data.length > 0)
                    .map(({ name, title, data }) => (
                      <CMSContentList key={name} title={title} data={data} />
                    ))}
                </View>
              </View>
            )}
          </ResponsiveScrollView>
        </View>
      )}
      {feed && (
        <Filters
          visible={isFiltering}
          onClose={() => setIsFiltering(false)}
          languageFilters={languageFilters}
          libraryFilters={libraryFilters}
          itemsCount={select(libraryFilters.tried).itemsCount}
          fetching={processing}
        />
      )}
    </>
  );
}

export default CmsFeedScreen;

const FilterButton = ({ isNarrowed, onPress }: { isNarrowed: boolean; onPress: () => void }) => (
  <View>
    <Button
      variant="tertiary"
      icon="tune-vertical-variant"
      iconVariant="material"
      widthVariant="content"
      aria-label={I18n.t('WellnessCenter.library.filters.title')}
      onPress={onPress}
      style={styles.filterButton}
      testID="cms-filter-btn"
    />
    {isNarrowed && <View style={styles.filterDot} testID="filter-badge" />}
  </View>
);

const Retry = ({ onPress }: { onPress: () => void }) => (
  <View style={styles.retry} testID="retry">
    <Icon variant="material" src="sync" size={Metrics.icons.large} color="text" />
    <Typography variant="h3" style={styles.retryTitle}>
      {I18n.t('CmsFeedScreen.retry.title')}
    </Typography>
    <Typography variant="bodyLarge" align="center">
      {I18n.t('CmsFeedScreen.retry.copy')}
    </Typography>
    <PrimaryButton title={I18n.t('CmsFeedScreen.retry.cta')} onPress={onPress} style={styles.retryButton} />
  </View>
);

const { baseMargin } = Metrics;

const styles = StyleSheet.create({
  container: { flex: 1, backgroundColor: Colors.appBg },
  loading: { flexGrow: 1, justifyContent: 'center', minHeight: 300 },
  list: { paddingBottom: 100 },
  filterButton: { height: 'auto', minHeight: 44 },
  filterDot: {
    position: 'absolute',
    top: baseMargin / 2,
    right: baseMargin / 2,
    width: 8,
    height: 8,
    borderRadius: 4,
    backgroundColor: Colors.accent,
  },
  retry: { alignItems: 'center', marginTop: baseMargin * 4, paddingHorizontal: baseMargin * 1.5 },
  retryTitle: { marginTop: baseMargin * 2, marginBottom: baseMargin },
  retryButton: { marginTop: baseMargin * 2, minWidth: 140 },
});
