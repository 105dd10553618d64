import { StyleSheet, View } from 'react-native';
import { Typography } from '../../Components/texts/Typography';
import { Tooltip } from '../../Components/windows/Tooltip';
import { useToday } from '../../Core/today';
import { dayjs } from '../../I18n/dates';
import { I18n } from '../../I18n/I18n';
import { Colors, Fonts, Metrics } from '../../Themes';
import type { WeeklyActiveMinutes } from '../state/records';

type Days = NonNullable<WeeklyActiveMinutes['days']>;

/** From Monday to Sunday. */
const WEEKDAYS = [1, 2, 3, 4, 5, 6, 7];

/** The days of this week, with each day's share of the daily target. */
export function DailyProgress({ dailyProgress, dailyGoal }: { dailyProgress: Days; dailyGoal?: number }) {
  const today = dayjs(useToday());
  return (
    <View style={styles.week} testID="dailyProgress">
      {WEEKDAYS.map((weekday) => (
        <Day
          key={weekday}
          name={today.isoWeekday(weekday).format('dddd')}
          entry={dailyProgress.find(({ date }) => dayjs(date).isoWeekday() === weekday)}
          dailyGoal={dailyGoal}
          isToday={weekday === today.isoWeekday()}
          isToCome={weekday > today.isoWeekday()}
        />
      ))}
    </View>
  );
}

type DayProps = { name: string; entry?: Days[number]; dailyGoal?: number; isToday: boolean; isToCome: boolean };

function Day({ name, entry, dailyGoal, isToday, isToCome }: DayProps) {
  const count = entry?.minutes;
  const minutes = count !== undefined && I18n.t('ActiveMinutes.dailyProgress.dailyBreakdown.title', { count });
  return (
    <Tooltip
      disabled={isToCome}
      analyticsName={`Daily progress ${name}`}
      label={isToCome || !minutes ? name : `${name}, ${minutes}`}
      testID="dailyBreakdownTooltip"
      content={
        <View style={styles.breakdown} testID="dailyBreakdown">
          <Typography variant="h4" color="textInverted" style={styles.name}>
            {name}
          </Typography>
          {minutes && <Typography color="textInverted">{minutes}</Typography>}
          {dailyGoal !== undefined && (
            <Typography variant="bodySmall" color="textInverted">
              {I18n.t('ActiveMinutes.dailyProgress.goal', { dailyGoal })}
            </Typography>
          )}
        </View>
      }
    >
      <View style={styles.day}>
        <View style={[styles.pill, isToCome && styles.toCome]}>
          {!isToCome && <View style={[styles.filled, { height: `${Math.min(100, entry?.percentage ?? 0)}%` }]} />}
        </View>
        <Typography
          variant={isToday ? 'bodySmallBold' : 'bodySmall'}
          style={[isToday && Fonts.bold, isToCome && styles.faded]}
        >
          {name.charAt(0).toLocaleUpperCase(I18n.baseLocale)}
        </Typography>
        {isToday && <View style={styles.dot} testID="dot" />}
      </View>
    </Tooltip>
  );
}

const { baseMargin } = Metrics;

const styles = StyleSheet.create({
  week: { flexDirection: 'row', justifyContent: 'space-between' },
  day: { alignItems: 'center', gap: 4, minWidth: 40, minHeight: 60 },
  pill: {
    width: 16,
    height: 28,
    borderRadius: 8,
    overflow: 'hidden',
    justifyContent: 'flex-end',
    backgroundColor: Colors.buttonLinen,
  },
  toCome: { backgroundColor: Colors.deactivatedElementBg, opacity: 0.3 },
  filled: { backgroundColor: Colors.accent },
  faded: { opacity: 0.6 },
  dot: { width: 4, height: 4, borderRadius: 2, backgroundColor: Colors.text },
  breakdown: { gap: baseMargin / 2 },
  name: { textTransform: 'capitalize' },
});
