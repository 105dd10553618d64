import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import {
  TessarinTouchableOpacity,
  type TessarinTouchableOpacityProps,
} from '../../Components/buttons/TessarinTouchableOpacity';
import { Shimmer } from '../../Components/motion/Shimmer';
import { Typography } from '../../Components/texts/Typography';
import { Metrics } from '../../Themes';
import { EpisodePicture } from './EpisodePicture';

type Props = Omit<TessarinTouchableOpacityProps, 'children'> & {
  /** Missing while it is not known who wrote. */
  title?: string;
  subtitle?: string;
  date?: string;
  avatarUrl?: string;
  healthIssueTypeIcon?: string;
  /** At the end of the row. It must do what the row does. */
  ctaButton: ReactNode;
};

/** Keyboards and screen readers get the button inside, which says where it leads. */
const onlyForFingers = { accessibilityRole: undefined, accessible: false, focusable: false };

/** A conversation on the Today tab. It opens before its author's name has come, so that no early press is lost. */
export function EpisodeListItem(props: Props) {
  const { title, subtitle, date, avatarUrl, healthIssueTypeIcon, ctaButton, style, ...row } = props;
  return (
    <TessarinTouchableOpacity {...onlyForFingers} {...row} style={[styles.row, style]}>
      <View style={[styles.line, styles.top]}>
        {title ? (
          <EpisodePicture
            avatarUrl={avatarUrl}
            healthIssueTypeIcon={healthIssueTypeIcon}
            avatarStyle={{ borderRadius: Metrics.radius.medium }}
            keepsCategoryColours
          />
        ) : (
          <Shimmer {...Metrics.avatar} shimmerStyle={Metrics.avatar} />
        )}
        <View style={styles.texts}>
          {title ? (
            <Typography variant="subheaderBold" numberOfLines={1}>
              {title}
            </Typography>
          ) : (
            <Shimmer width={120} height={24} />
          )}
          {title ? <Typography numberOfLines={1}>{subtitle}</Typography> : <Shimmer width={160} />}
        </View>
      </View>
      <View style={[styles.line, styles.bottom]}>
        <Typography variant="bodySmall">{date}</Typography>
        {ctaButton}
      </View>
    </TessarinTouchableOpacity>
  );
}

const { baseMargin } = Metrics;

const styles = StyleSheet.create({
  row: { padding: baseMargin, gap: baseMargin / 2 },
  line: { flexDirection: 'row', alignItems: 'center', gap: baseMargin },
  // As high as the placeholder of the picture, so that the buttons below stay where they are when the name has come.
  top: { minHeight: Metrics.avatar.height },
  bottom: { justifyContent: 'space-between' },
  texts: { flex: 1, gap: baseMargin / 4 },
});
