import { memo, type ReactElement, useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { ContentCard } from '../../Components/cards/ContentCard';
import { getContentIcon } from '../../Home/contentItems';
import { I18n } from '../../I18n/I18n';
import { navigate } from '../../Navigation/navigation';
import { errors } from '../../Platform/errors';
import { CmsApi, contentLocation } from '../../Services/cmsApi';
import { selectPatientProfile } from '../../Session/state/patient';
import { useAppSelector } from '../../Store/hooks';
import { colorScheme, Metrics } from '../../Themes';
import { usePost } from '../conversation/contexts';
import { TextMessage } from '../conversation/TextMessage';
import { choicesOf } from './classify';

type Content = { icon: ReactElement; title?: string; length?: number | null; imageUrl?: string };

/** A text with an article, a video or an audio of the library below it. */
export const CmsContent = memo(() => {
  const { post } = usePost();
  const locale = useAppSelector(selectPatientProfile).preferred_language ?? 'en';
  const link = choicesOf(post)?.[0]?.link;
  const [content, setContent] = useState<Content | null>(null);

  // biome-ignore lint/correctness/useExhaustiveDependencies: a new language only affects the page that the card opens
  useEffect(() => {
    let isShown = true;
    setContent(null);
    // Content from any other address would look like our own page.
    if (!link || !contentLocation(link)) return;
    CmsApi.getCmsContent(link, colorScheme, true, locale).then((item) => {
      const { title, length, thumbnail } = item;
      if (isShown) setContent({ icon: getContentIcon(item), title, length, imageUrl: thumbnail?.url });
    }, errors.captureException);
    return () => {
      isShown = false;
    };
  }, [link]);

  const open = () =>
    navigate('cmsScreen', { uri: `${contentLocation(link ?? '')}?style=${colorScheme}&locale=${locale}` });

  return (
    <View style={styles.column} testID="cms-content-view">
      <TextMessage />
      {content && (
        <View style={styles.card}>
          <ContentCard
            title={content.title}
            icon={content.icon}
            info={content.length ? `${content.length} ${I18n.t('Common.minutes')}` : undefined}
            imageUrl={content.imageUrl}
            onPress={open}
            testID="cms-content-card-link"
            maxWidth={300}
          />
        </View>
      )}
    </View>
  );
});

const styles = StyleSheet.create({
  column: { flexShrink: 1 },
  // The card may shrink on narrow phones. Its own margin would move it away from the edge of the bubble.
  card: { flexDirection: 'row', marginLeft: -0.75 * Metrics.baseMargin },
});
