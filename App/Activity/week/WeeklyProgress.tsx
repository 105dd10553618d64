import { useEffect } from 'react';
import { Image, StyleSheet, View } from 'react-native';
import { ButtonMoreAction } from '../../Components/buttons/ButtonMoreAction';
import type { MoreAction } from '../../Components/buttons/shownActions';
import { TessarinTouchableOpacity } from '../../Components/buttons/TessarinTouchableOpacity';
import { Spinner } from '../../Components/motion/Spinner';
import { ProgressBarCircle } from '../../Components/pictures/ProgressBarCircle';
import { Typography } from '../../Components/texts/Typography';
import { _Analytics } from '../../Core/analytics';
import { activeMinutesAssets } from '../../Core/UrlBuilders';
import { I18n } from '../../I18n/I18n';
import { navigate } from '../../Navigation/navigation';
import { Colors, Fonts, Metrics } from '../../Themes';
import { RetryBlock } from '../RetryBlock';
import type { WeeklyActiveMinutes } from '../state/records';

export const isGoalReached = (week?: WeeklyActiveMinutes): boolean => (week?.weekly_progress?.percentage ?? 0) >= 100;

type Props = {
  loading: boolean;
  retry: boolean;
  data?: WeeklyActiveMinutes;
  refetch: () => void;
  menuOptions?: readonly MoreAction[];
};

/** The member's progress towards this week's target. */
export function WeeklyProgress({ loading, retry, data, refetch, menuOptions = [] }: Props) {
  const texts = `ActiveMinutes.weeklyProgress${isGoalReached(data) ? '.achieved' : ''}`;
  useEffect(() => _Analytics.trackScreen('Keep moving widget'), []);

  return (
    <View>
      <View style={styles.header}>
        <Typography variant="h3" style={styles.title}>
          {I18n.t(`${texts}.title`)}
        </Typography>
        {menuOptions.length > 0 && (
          <ButtonMoreAction
            size={24}
            analyticsName="activeMinutesMenu"
            actions={[...menuOptions, { value: I18n.t('ActiveMinutes.menu.cancel'), cancellable: true }]}
          />
        )}
      </View>
      {!data && loading && <Spinner size="large" style={styles.waiting} testID="loading" />}
      {retry && <RetryBlock texts="ActiveMinutes.retry" analyticsName="Retry activeMinutes" onRetry={refetch} />}
      {data && !retry && (
        <>
          {data.weekly_goal !== undefined && (
            <Typography style={styles.subheading} testID="subheading">
              {I18n.t(`${texts}.subheading`, { activeMin: data.weekly_goal })}
            </Typography>
          )}
          <Ring week={data} />
        </>
      )}
    </View>
  );
}

/** Larger letters would cover the ring. */
const GROWTH = 1.3;

function Ring({ week }: { week: WeeklyActiveMinutes }) {
  const isReached = isGoalReached(week);
  const minutes = week.weekly_progress?.minutes;
  return (
    <View style={styles.progress} testID="progress">
      <Image source={{ uri: activeMinutesAssets('illustration-left.png') }} style={[styles.picture, { left: 0 }]} />
      <Image source={{ uri: activeMinutesAssets('illustration-right.png') }} style={[styles.picture, { right: 0 }]} />
      <ProgressBarCircle
        percentage={week.weekly_progress?.percentage}
        radius={100}
        strokeWidth={16}
        gradientWhenFull
        secondaryColor={isReached ? Colors.habitDoneAccent : Colors.accent}
      >
        {minutes !== undefined && (
          <>
            <View style={styles.fraction}>
              <Typography
                variant="h1"
                style={{ color: isReached ? Colors.accessiblePeppermintText : Colors.accent }}
                testID="progressFractionNumerator"
              >
                {minutes}
              </Typography>
              {week.weekly_goal !== undefined && (
                <>
                  <Typography variant="h4" maxFontSizeMultiplier={GROWTH}>
                    {' / '}
                  </Typography>
                  <Typography variant="h4" maxFontSizeMultiplier={GROWTH} testID="progressFractionDenominator">
                    {week.weekly_goal}
                  </Typography>
                </>
              )}
            </View>
            <Typography variant="bodySmall" maxFontSizeMultiplier={GROWTH}>
              {I18n.t('ActiveMinutes.weeklyProgress.minutesThisWeek')}
            </Typography>
          </>
        )}
        <TessarinTouchableOpacity
          analyticsName="Explore"
          onPress={() => navigate('recentActiveHistory')}
          style={styles.explore}
          testID="navigateToRecentHistory"
        >
          <Typography variant="link" maxFontSizeMultiplier={GROWTH}>
            {I18n.t('ActiveMinutes.weeklyProgress.explore')}
          </Typography>
        </TessarinTouchableOpacity>
      </ProgressBarCircle>
    </View>
  );
}

const { baseMargin } = Metrics;

const styles = StyleSheet.create({
  header: { flexDirection: 'row', alignItems: 'center', minHeight: 44, marginHorizontal: baseMargin * 1.5 },
  title: { flex: 1 },
  waiting: { padding: baseMargin * 3 },
  subheading: { marginHorizontal: baseMargin * 1.5, marginBottom: baseMargin, lineHeight: Fonts.lineHeight.h4 },
  progress: { alignItems: 'center', minHeight: 240 },
  picture: { position: 'absolute', top: 0, width: 120, height: 240, resizeMode: 'contain' },
  fraction: { flexDirection: 'row', alignItems: 'baseline' },
  explore: { minHeight: 44, justifyContent: 'center', paddingHorizontal: baseMargin },
});
