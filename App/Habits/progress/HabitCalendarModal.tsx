import { useEffect, useMemo } from 'react';
import { StyleSheet, View } from 'react-native';
import { NetworkWrapper } from '../../Components/layout/NetworkWrapper';
import { Icon } from '../../Components/pictures/Icon';
import { Typography } from '../../Components/texts/Typography';
import { FullSheet } from '../../Components/windows/FullSheet';
import { Tooltip } from '../../Components/windows/Tooltip';
import { I18n } from '../../I18n/I18n';
import { useAppDispatch, useAppSelector } from '../../Store/hooks';
import { Metrics } from '../../Themes';
import { HabitTypes } from '../state/actions';
import { entryOf, selectHabits } from '../state/habits';
import type { HabitStats } from '../state/records';
import { CalendarList } from './CalendarList';

type Props = {
  visible: boolean;
  /** Both are only set while the sheet is open. */
  id?: string;
  fromDate?: string;
  onClose: () => void;
};

/** The member's progress with a habit since its first day. */
export function HabitCalendarModal({ visible, id, fromDate, onClose }: Props) {
  const dispatch = useAppDispatch();
  const state = useAppSelector(selectHabits);
  const stats = entryOf(state.habitStats, id);
  const progress = entryOf(state.habitProgress, id);
  const isLoading = Boolean(stats?.loading || progress?.loading);
  const hasFailed = !isLoading && Boolean(stats?.retry || progress?.retry);
  const doneDays = useMemo(() => {
    const done = new Map(progress?.data?.map((entry) => [entry.day, entry.progress.percentage === 100]));
    return new Set([...done.keys()].filter((day) => done.get(day)));
  }, [progress?.data]);

  useEffect(() => {
    if (!id) return;
    dispatch(HabitTypes.getSingleHabitStats(id));
    if (fromDate) dispatch(HabitTypes.getSingleHabitProgress(id, fromDate));
  }, [dispatch, id, fromDate]);

  const refresh = () => {
    if (!id) return;
    if (stats?.retry) dispatch(HabitTypes.getSingleHabitStats(id));
    if (progress?.retry && fromDate) dispatch(HabitTypes.getSingleHabitProgress(id, fromDate));
  };

  const title = I18n.t('Habits.progress.title');
  return (
    <FullSheet
      isVisible={visible}
      onClose={onClose}
      label={title}
      closeTestID="closeHabitProgressModal"
      testID="habitProgressModal"
    >
      <Typography variant="h2" align="center">
        {title}
      </Typography>
      <Figures stats={stats?.data} />
      <View style={styles.calendar} testID="calendarListContainer">
        {fromDate && <CalendarList startDay={fromDate} activeDates={doneDays} style={hasFailed && styles.faded} />}
        {(isLoading || hasFailed) && (
          <View style={StyleSheet.absoluteFill}>
            <NetworkWrapper loading={isLoading} error={hasFailed} refresh={refresh} testID="retry" />
          </View>
        )}
      </View>
    </FullSheet>
  );
}

export default HabitCalendarModal;

/** Drawn invisibly while the real numbers load, to reserve their space. */
const NOT_KNOWN_YET: HabitStats = { days: { done: 0 }, weeks: { done: 0 }, longest_daily_streak: 0 };

function Figures({ stats }: { stats?: HabitStats }) {
  const { days, weeks, longest_daily_streak: streak } = stats ?? NOT_KNOWN_YET;
  return (
    <View style={[styles.figures, !stats && styles.unseen]} aria-hidden={!stats}>
      {days && <Figure number={days.done} caption={I18n.t('Habits.progress.doneCaption', { count: days.done })} />}
      {streak !== undefined && <Figure number={streak} caption={I18n.t('Habits.progress.longestStreak')} />}
      {weeks && (
        <Tooltip
          containerStyle={[styles.figure, styles.column]}
          content={<Typography color="textInverted">{I18n.t('Habits.progress.doneWeeksFAQ')}</Typography>}
        >
          <Figure
            number={weeks.done}
            caption={`🔥 ${I18n.t('Habits.progress.doneWeeks', { count: weeks.done })}`}
            hasMore
          />
        </Tooltip>
      )}
    </View>
  );
}

const Figure = ({ number, caption, hasMore }: { number: number; caption: string; hasMore?: boolean }) => (
  <View style={[styles.figure, !hasMore && styles.column]} accessible={!hasMore}>
    <Typography variant="h1">{number}</Typography>
    <View style={styles.caption}>
      <Typography variant="bodySmall" align="center" style={styles.words}>
        {caption}
      </Typography>
      {hasMore && <Icon variant="materialIcons" src="info-outline" size={Metrics.icons.tiny} color="text" />}
    </View>
  </View>
);

const { baseMargin } = Metrics;

const styles = StyleSheet.create({
  figures: { flexDirection: 'row', alignItems: 'flex-start', gap: baseMargin / 2, padding: baseMargin },
  unseen: { opacity: 0 },
  column: { flex: 1 },
  figure: { alignItems: 'center' },
  words: { flexShrink: 1 },
  caption: { flexDirection: 'row', alignItems: 'center', gap: 4 },
  calendar: { flex: 1, paddingHorizontal: baseMargin },
  faded: { opacity: 0.5 },
});
