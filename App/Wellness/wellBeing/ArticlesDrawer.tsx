import { useCallback, useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { NetworkWrapper } from '../../Components/layout/NetworkWrapper';
import { Typography } from '../../Components/texts/Typography';
import { BottomSheetModal } from '../../Components/windows/BottomSheetModal';
import { useAfterClosing } from '../../Habits/useAfterClosing';
import { I18n } from '../../I18n/I18n';
import { CmsApi } from '../../Services/cmsApi';
import type { ContentItem } from '../../Services/contentRecords';
import { Metrics } from '../../Themes';
import { CMSContentList } from '../CMSContentList';

const CLOSING_MILLISECONDS = 500;

type Props = { category?: string; subcategory?: string; isVisible: boolean; title?: string; onClose: () => void };

/** Articles about one area of life. */
export function ArticlesDrawer({ category, subcategory, isVisible, title, onClose }: Props) {
  const afterClosing = useAfterClosing();
  const [{ loading, error, articles }, setState] = useState({
    loading: false,
    error: false,
    articles: [] as readonly ContentItem[],
  });

  const fetchArticles = useCallback(() => {
    let isWanted = true;
    setState((state) => ({ ...state, loading: true, error: false }));
    CmsApi.getArticles(undefined, true, { category, subcategory }).then(
      // A failed search returns no list; one without results returns an empty list.
      ({ items }) => isWanted && setState({ loading: false, error: !items, articles: items ?? [] }),
    );
    return () => {
      isWanted = false;
    };
  }, [category, subcategory]);
  useEffect(() => (category || subcategory ? fetchArticles() : undefined), [category, subcategory, fetchArticles]);

  // A page opened before the sheet has closed would be behind it.
  const close = () => {
    onClose();
    return new Promise<void>((resolve) => afterClosing(CLOSING_MILLISECONDS, resolve));
  };
  return (
    <BottomSheetModal isVisible={isVisible} title={title} onClose={onClose} testID="articleRecommendationDrawer">
      <View style={styles.content}>
        <NetworkWrapper loading={loading} error={error} refresh={fetchArticles}>
          {articles.length > 0 ? (
            <CMSContentList data={articles} onPressBeforeNav={close} />
          ) : (
            <Typography align="center">{I18n.t('WellnessCenter.library.filters.noItems')}</Typography>
          )}
        </NetworkWrapper>
      </View>
    </BottomSheetModal>
  );
}

const { baseMargin, bottomSpace } = Metrics;

const styles = StyleSheet.create({ content: { paddingBottom: (bottomSpace || baseMargin) + baseMargin * 3 } });
