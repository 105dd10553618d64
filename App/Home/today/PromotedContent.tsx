import { oneOf, record, text } from '@tessarin/shape';
import { useEffect, useEffectEvent, useMemo } from 'react';
import { Image, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { TessarinTouchableOpacity } from '../../Components/buttons/TessarinTouchableOpacity';
import { raised } from '../../Components/cards/raised';
import { Icon } from '../../Components/pictures/Icon';
import { Typography } from '../../Components/texts/Typography';
import { _Analytics } from '../../Core/analytics';
import { openLink } from '../../Core/openLink';
import { I18n } from '../../I18n/I18n';
import { navigate } from '../../Navigation/navigation';
import { device } from '../../Platform/device';
import { useAppSelector } from '../../Store/hooks';
import { Colors, Metrics } from '../../Themes';

const glyphs = { video: 'play-circle-outline', article: 'chevron-right', external: 'exit-to-app' } as const;

/** The flag's value is typed in by hand, so it may contain mistakes. */
const promotion = record(
  {},
  {
    type: oneOf('video', 'article', 'external'),
    title_en: text,
    title_fr: text,
    subtitle_en: text,
    subtitle_fr: text,
    url_en: text,
    url_fr: text,
    image_url: text,
  },
);

/** Something that every member should see at the moment, such as an article. A feature flag defines it. */
export function PromotedContent({ style }: { style?: StyleProp<ViewStyle> }) {
  const flag = useAppSelector(({ features }) => features.promotedContent);
  const content = useMemo(() => promotion(flag) ?? {}, [flag]);
  const language = I18n.locale === 'en' ? 'en' : 'fr';
  const title = content[`title_${language}`];
  const url = content[`url_${language}`];
  return title && url ? (
    <Promotion
      {...{ title, url, style }}
      subtitle={content[`subtitle_${language}`]}
      type={content.type}
      picture={content.image_url}
    />
  ) : null;
}

type PromotionProps = {
  title: string;
  subtitle?: string;
  url: string;
  type?: keyof typeof glyphs;
  picture?: string;
  style?: StyleProp<ViewStyle>;
};

function Promotion({ title, subtitle, url, type, picture, style }: PromotionProps) {
  const reportView = useEffectEvent(() =>
    _Analytics.trackEvent('banner_view', { banner_name: 'promotedContent', content: title }),
  );
  useEffect(() => reportView(), []);

  function open() {
    _Analytics.trackEvent('button_click', { button_text: title, button_value: type });
    if (type === 'external' || device.platform === 'web') openLink(url);
    else navigate('promotedContent', { uri: url });
  }

  return (
    <View style={[styles.section, style]}>
      <Typography variant="h3">{I18n.t('HomeScreen.promotedContentTitle')}</Typography>
      <TessarinTouchableOpacity testID="card-container" onPress={open} style={styles.card}>
        {picture && <Image source={{ uri: picture }} style={styles.picture} />}
        <View style={styles.row}>
          <View style={styles.texts}>
            <Typography variant="h4">{title}</Typography>
            <Typography variant="bodySmall">{subtitle}</Typography>
          </View>
          {type && <Icon variant="materialIcons" src={glyphs[type]} size={24} color="accent" />}
        </View>
      </TessarinTouchableOpacity>
    </View>
  );
}

const { baseMargin } = Metrics;

const styles = StyleSheet.create({
  section: { gap: baseMargin / 2, paddingHorizontal: baseMargin },
  card: { ...raised, borderRadius: 16, overflow: 'hidden', backgroundColor: Colors.elementsBg },
  picture: { width: '100%', height: 160 },
  row: { flexDirection: 'row', alignItems: 'center', gap: baseMargin, padding: baseMargin },
  texts: { flex: 1, gap: baseMargin / 4 },
});
