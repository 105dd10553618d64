import { StyleSheet, View } from 'react-native';
import { raised } from '../../Components/cards/raised';
import { Icon, type IconSource } from '../../Components/pictures/Icon';
import { Typography } from '../../Components/texts/Typography';
import { dayjs } from '../../I18n/dates';
import { I18n } from '../../I18n/I18n';
import { Colors, Metrics } from '../../Themes';
import type { ActiveMinutesWeek } from '../state/records';

/** Activities without an entry are shown as "other". */
const ACTIVITY_ICON: Readonly<Record<string, IconSource>> = {
  steps: { variant: 'materialIcons', src: 'directions-run' },
  running: { variant: 'materialIcons', src: 'directions-run' },
  cycling: { variant: 'materialIcons', src: 'directions-bike' },
  wheelchair: { variant: 'material', src: 'wheelchair-accessibility' },
  swimming: { variant: 'material', src: 'swim' },
  yoga: { variant: 'material', src: 'yoga' },
  other: { variant: 'materialIcons', src: 'accessibility-new' },
};
const OTHER = 'other';

/** One week: the active minutes, the target, and the activities. */
export function HistoricalWeeklySummary({ start, end, weekly_goal, weekly_progress, activities }: ActiveMinutesWeek) {
  const minutes = weekly_progress?.minutes;
  const isMeasured = minutes !== undefined && weekly_goal !== undefined;
  const isAchieved = isMeasured && minutes >= weekly_goal;
  const share = isAchieved ? 100 : isMeasured ? (100 * minutes) / weekly_goal : 0;
  const unit = I18n.t('RecentActiveHistoryScreen.min');
  return (
    <View style={styles.card} testID="historicalWeeklySummary">
      {start && end && (
        <Typography variant="captionBold" testID="dateRange">
          {rangeOf(start, end)}
        </Typography>
      )}
      <View style={styles.line}>
        {isAchieved && (
          <View style={styles.check}>
            <Icon variant="material" src="check" size={Metrics.icons.small} color="success" />
          </View>
        )}
        <Typography
          variant="h4"
          role="none"
          style={[styles.label, { color: isAchieved ? Colors.accessiblePeppermintText : Colors.accent }]}
        >
          {minutes !== undefined && `${minutes} ${unit}`}
        </Typography>
        {weekly_goal !== undefined && <Typography>{`${weekly_goal} ${unit}`}</Typography>}
      </View>
      <View style={styles.track}>
        <View
          style={[
            styles.filled,
            { width: `${share}%`, backgroundColor: isAchieved ? Colors.habitDoneAccent : Colors.accent },
          ]}
        />
      </View>
      {!activities?.length && (
        <Typography testID="noActivities">
          {I18n.t('RecentActiveHistoryScreen.emptyStates.noActivitiesForWeek')}
        </Typography>
      )}
      {activities?.map(({ activity, minutes }) => (
        <View key={activity} style={styles.line} testID="activity">
          <Icon {...iconOf(activity)} size={Metrics.icons.small} color="text" />
          <Typography style={styles.label}>{labelOf(activity)}</Typography>
          <Typography>{`${minutes} ${unit}`}</Typography>
        </View>
      ))}
    </View>
  );
}

const iconOf = (activity: string) =>
  ACTIVITY_ICON[Object.hasOwn(ACTIVITY_ICON, activity) ? activity : OTHER] as IconSource;

function labelOf(activity: string): string {
  const key = `RecentActiveHistoryScreen.activity.${activity}`;
  return I18n.t(I18n.exists(key) ? key : `RecentActiveHistoryScreen.activity.${OTHER}`);
}

/** Such as "3 - 9 JUN" or "27 MAY - 2 JUN". */
function rangeOf(start: string, end: string): string {
  const [from, to] = [dayjs(start), dayjs(end)];
  const range = `${from.format(from.isSame(to, 'month') ? 'D' : 'D MMM')}\u00a0-\u00a0${to.format('D MMM')}`;
  return range.toLocaleUpperCase(I18n.baseLocale);
}

const { baseMargin } = Metrics;

const styles = StyleSheet.create({
  card: {
    ...raised,
    gap: baseMargin * 0.75,
    padding: baseMargin,
    marginHorizontal: baseMargin,
    marginBottom: baseMargin,
    borderRadius: baseMargin,
    backgroundColor: Colors.elementsBg,
  },
  line: { flexDirection: 'row', alignItems: 'center', gap: baseMargin / 2 },
  check: { marginRight: -4 },
  label: { flex: 1 },
  track: { height: 8, borderRadius: 4, overflow: 'hidden', backgroundColor: Colors.buttonLinen },
  filled: { height: '100%' },
});
