import { type Ref, useCallback, useEffect, useImperativeHandle, useMemo } from 'react';
import { STORE_DATE } from '../../Core/dates';
import { dayjs } from '../../I18n/dates';
import { useAppDispatch, useAppSelector } from '../../Store/hooks';
import { HabitTypes } from '../state/actions';
import { selectHabits } from '../state/habits';
import { CalendarWeekly } from './CalendarWeekly';

type Props = {
  currentDay: string;
  selectedDay: string;
  onSelectedDayChange: (day: string) => void;
  ref?: Ref<{ refresh: () => void }>;
};

/** The days of last week and this week with their progress. Pressing one selects the day for the list below. */
export function HabitDailyProgressCalendar({ currentDay, selectedDay, onSelectedDayChange, ref }: Props) {
  const dispatch = useAppDispatch();
  const { dailyProgress, doneHabit, undoneHabit, removeHabit } = useAppSelector(selectHabits);
  const [startDate, endDate] = useMemo(() => {
    const day = dayjs(currentDay);
    return [day.subtract(1, 'week').startOf('isoWeek'), day.endOf('isoWeek')].map((one) => one.format(STORE_DATE));
  }, [currentDay]) as [string, string];
  const percentages = useMemo(
    () => new Map(dailyProgress.data.map(({ day, progress }) => [day, progress.percentage])),
    [dailyProgress.data],
  );

  const refresh = useCallback(
    () => void dispatch(HabitTypes.getDailyProgressList(startDate, endDate)),
    [dispatch, startDate, endDate],
  );
  useImperativeHandle(ref, () => ({ refresh }), [refresh]);
  const isChanging = doneHabit.loading || undoneHabit.loading || removeHabit.loading;
  // Even a failed change can mean new figures.
  useEffect(() => {
    if (!isChanging) refresh();
  }, [refresh, isChanging]);

  return (
    <CalendarWeekly
      startDate={startDate}
      endDate={endDate}
      currentDay={currentDay}
      selectedDay={selectedDay}
      onSelectedDayChange={onSelectedDayChange}
      percentages={percentages}
    />
  );
}
