import { type ReactElement, useState } from 'react';
import { Image, PixelRatio, StyleSheet, View } from 'react-native';
import { device } from '../../Platform/device';
import { Colors, Metrics } from '../../Themes';
import { TessarinTouchableOpacity } from '../buttons/TessarinTouchableOpacity';
import { LoadingPicture } from '../pictures/LoadingPicture';
import { Typography } from '../texts/Typography';
import { raised } from './raised';

export type ContentCardProps = {
  title?: string;
  onPress: () => void;
  /** Shows whether it is an article, a video or an audio recording. */
  icon?: ReactElement;
  info?: string;
  imageUrl?: string;
  testID?: string;
  tag?: string;
  maxWidth?: number;
};

/** An item of the content library, with its picture, title and duration. */
export function ContentCard({
  title,
  onPress,
  icon,
  info,
  imageUrl,
  testID = 'content-card-link',
  tag,
  maxWidth = 300,
}: ContentCardProps) {
  const [isLoaded, setIsLoaded] = useState(false);
  const uri = `${imageUrl}?w=${Math.round(maxWidth * PixelRatio.get())}`;
  return (
    <TessarinTouchableOpacity onPress={onPress} testID={testID} style={[styles.card, { width: maxWidth }]}>
      <View style={styles.picture}>
        {!isLoaded && <LoadingPicture />}
        {imageUrl && (
          <Image
            source={{ uri, cache: 'force-cache' }}
            resizeMode="cover"
            onLoad={() => setIsLoaded(true)}
            style={StyleSheet.absoluteFill}
          />
        )}
      </View>
      <View style={styles.description}>
        <Typography variant="h4">{title}</Typography>
        <View style={styles.details}>
          {icon}
          {!!info && <Typography variant="bodySmall">{info}</Typography>}
          {!!tag && (
            <Typography variant="bodySmall" style={styles.tag} testID="content-card-tag">
              {tag}
            </Typography>
          )}
        </View>
      </View>
    </TessarinTouchableOpacity>
  );
}

const { baseMargin } = Metrics;

const styles = StyleSheet.create({
  card: {
    ...raised,
    maxWidth: '100%',
    flexShrink: 1,
    margin: baseMargin * 0.75,
    borderRadius: 16,
    backgroundColor: Colors.elementsBg,
  },
  picture: {
    width: '100%',
    aspectRatio: device.platform === 'web' ? 2 : 1.57,
    borderTopLeftRadius: 16,
    borderTopRightRadius: 16,
    overflow: 'hidden',
  },
  description: { flexGrow: 1, justifyContent: 'space-between', gap: baseMargin / 2, padding: baseMargin },
  details: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center' },
  tag: { paddingLeft: baseMargin / 2, textTransform: 'capitalize' },
});

export default ContentCard;
