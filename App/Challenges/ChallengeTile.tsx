import { useState } from 'react';
import { Image, StyleSheet, View } from 'react-native';
import { TessarinTouchableOpacity } from '../Components/buttons/TessarinTouchableOpacity';
import { raised } from '../Components/cards/raised';
import { Icon, type IconSource } from '../Components/pictures/Icon';
import { LoadingPicture } from '../Components/pictures/LoadingPicture';
import { Typography } from '../Components/texts/Typography';
import { nth } from '../Core/text';
import { I18n } from '../I18n/I18n';
import { Colors, Fonts, Metrics } from '../Themes';

export const CARD_SIZE = { SMALL: 'small', LARGE: 'large' } as const;
export type CardSize = (typeof CARD_SIZE)[keyof typeof CARD_SIZE];

/** A tag has an icon, a text, or both. */
export type TileTag = { icon?: IconSource; text?: string };

export type ChallengeTileProps = {
  size?: CardSize;
  image?: string;
  tags: readonly TileTag[];
  title?: string;
  subtitle?: string | null;
  /** The time until the start or the end, or both dates. */
  time: string;
  /** Only set if the member takes part. */
  rank?: number;
  total?: string;
  onPress?: () => void;
  analyticsName?: string;
  testID?: string;
};

/** The card of a challenge, for the lists of both generations. */
export function ChallengeTile({
  size = CARD_SIZE.LARGE,
  image,
  tags,
  title,
  subtitle,
  time,
  rank,
  total,
  onPress,
  analyticsName = 'challenge-card',
  testID = 'challenge-card',
}: ChallengeTileProps) {
  const [isLoaded, setIsLoaded] = useState(false);
  return (
    <View style={size === CARD_SIZE.SMALL ? styles.half : styles.whole}>
      <TessarinTouchableOpacity style={styles.card} onPress={onPress} analyticsName={analyticsName} testID={testID}>
        <View style={styles.picture}>
          {!isLoaded && <LoadingPicture />}
          {!!image && (
            <Image
              source={{ uri: image, cache: 'force-cache' }}
              resizeMode="cover"
              onLoad={() => setIsLoaded(true)}
              style={StyleSheet.absoluteFill}
            />
          )}
        </View>
        <View style={styles.tags}>
          {tags.map(({ icon, text }) => (
            <Tag key={text ?? String(icon?.src)} icon={icon} text={text} />
          ))}
        </View>
        <View style={styles.description}>
          <Typography variant="h4" numberOfLines={3}>
            {title}
          </Typography>
          {!!subtitle && (
            <Typography variant="bodySmall" testID="subtitle">
              {subtitle}
            </Typography>
          )}
          <View style={styles.details} testID="details">
            <Detail icon={{ variant: 'materialIcons', src: 'schedule' }} text={time} testID="challengeCountdown" />
            {rank !== undefined && (
              <Detail
                icon={{ variant: 'material', src: 'trophy-outline' }}
                text={`${nth(rank, I18n.baseLocale)}\u00a0${I18n.t('WellnessCenter.challenges.rank')}`}
                testID="challengeRank"
              />
            )}
          </View>
        </View>
        {total && (
          <View style={styles.total}>
            <Typography variant="h4" align="center" testID="total-value">
              {total}
            </Typography>
          </View>
        )}
      </TessarinTouchableOpacity>
    </View>
  );
}

export function Tag({ icon, text, testID = 'tag' }: TileTag & { testID?: string }) {
  // Some activities have neither an icon nor a name.
  if (!icon && !text) return null;
  return (
    <View style={styles.tag} testID={testID}>
      {icon && <Icon {...icon} size={Metrics.icons.tiny} color="textInverted" />}
      {!!text && (
        <Typography variant="captionBold" color="textInverted">
          {text.toLocaleUpperCase(I18n.baseLocale)}
        </Typography>
      )}
    </View>
  );
}

const Detail = ({ icon, text, testID }: { icon: IconSource; text: string; testID: string }) => (
  <View style={styles.detail}>
    <Icon {...icon} size={Metrics.icons.tiny} color="accent" />
    <Typography variant="bodySmall" numberOfLines={2} style={styles.detailText} testID={testID}>
      {text}
    </Typography>
  </View>
);

const { baseMargin } = Metrics;
const half = baseMargin / 2;
const CORNER = 16;

const styles = StyleSheet.create({
  whole: { width: '100%', padding: half },
  half: { width: '50%', padding: half },
  card: { ...raised, flexGrow: 1, borderRadius: CORNER, backgroundColor: Colors.elementsBg },
  picture: {
    width: '100%',
    aspectRatio: 2,
    overflow: 'hidden',
    borderTopLeftRadius: CORNER,
    borderTopRightRadius: CORNER,
  },
  // The tags overlap the lower edge of the picture.
  tags: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    gap: half,
    marginTop: -baseMargin * 0.75,
    paddingHorizontal: baseMargin,
  },
  tag: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 4,
    minHeight: baseMargin * 1.5,
    paddingHorizontal: half,
    borderRadius: 2,
    backgroundColor: Colors.tabSelected,
  },
  description: { flexGrow: 1, gap: half, padding: baseMargin },
  details: { flexDirection: 'row', flexWrap: 'wrap', columnGap: baseMargin, rowGap: 4, marginTop: 'auto' },
  detail: { flexDirection: 'row', alignItems: 'center', gap: 4, maxWidth: '100%' },
  detailText: { flexShrink: 1, lineHeight: Fonts.lineHeight.regular },
  total: { padding: baseMargin, borderTopWidth: 1, borderTopColor: Colors.separateLine },
});
