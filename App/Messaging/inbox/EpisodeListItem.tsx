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
  /** Missing until the author's name is known. */
  title?: string;
  subtitle?: string;
  date?: string;
  avatarUrl?: string;
  healthIssueTypeIcon?: string;
  /** Placed at the end of the row. It must do the same as a press on the row. */
  ctaButton: ReactNode;
};

/** Keyboards and screen readers use the button in the row, which says what it opens. */
const touchOnly = { accessibilityRole: undefined, accessible: false, focusable: false };

/** A conversation on the Today tab. It can be opened even before its author's name is known. */
export function EpisodeListItem(props: Props) {
  const { title, subtitle, date, avatarUrl, healthIssueTypeIcon, ctaButton, style, ...row } = props;
  return (
    <TessarinTouchableOpacity {...touchOnly} {...row} style={[styles.row, style]}>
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
        <Typography variant="bodySmall" style={styles.date}>
          {date}
        </Typography>
        {ctaButton}
      </View>
    </TessarinTouchableOpacity>
  );
}

const { baseMargin } = Metrics;

const styles = StyleSheet.create({
  row: { padding: baseMargin, gap: baseMargin / 2 },
  line: { flexDirection: 'row', alignItems: 'center', gap: baseMargin },
  // As high as the picture's placeholder, so that the buttons below don't move when the name appears.
  top: { minHeight: Metrics.avatar.height },
  // With large letters, the button goes below the date.
  bottom: { flexWrap: 'wrap', justifyContent: 'flex-end' },
  date: { flexGrow: 1, flexBasis: 40 },
  texts: { flex: 1, gap: baseMargin / 4 },
});
