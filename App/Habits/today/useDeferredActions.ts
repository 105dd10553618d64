import { useEffect, useRef } from 'react';
import { useAppDispatch, useAppSelector } from '../../Store/hooks';
import { HabitTypes } from '../state/actions';
import { selectHabits } from '../state/habits';
import type { Habit, HabitDeferredActions } from '../state/records';

type Section = {
  today: string;
  selectedDay: string;
  /** Shows another day, whose list is then read. */
  selectDay: (day: string) => void;
  /** Reads again what stands above the list. */
  refreshDays: () => void;
  /** Opens what is asked for. The habit is in the list. */
  open: (habit: Habit, wanted: HabitDeferredActions['habit']) => void;
};

/**
 * Does what the page of a habit has left to Today: opens the help and the sheet of a habit that was started there, or is to
 * be changed. That needs today's list, read after the fact.
 */
export function useDeferredActions({ today, selectedDay, selectDay, refreshDays, open }: Section): void {
  const dispatch = useAppDispatch();
  const { habits, habitListDeferredActions: deferred } = useAppSelector(selectHabits);
  const list = habits.data;
  /** The list from before the reading. Rows are drawn anew for many reasons; only another list is news. */
  const outdated = useRef<Habit[]>(undefined);

  // biome-ignore lint/correctness/useExhaustiveDependencies: the functions from the section are new at each drawing
  useEffect(() => {
    if (!deferred) {
      outdated.current = undefined;
      return;
    }
    const { id, showPromptModal, showModifyModal } = deferred.habit;
    const needsToday = Boolean(showPromptModal || showModifyModal) && selectedDay !== today;
    if (!outdated.current && (deferred.refresh || needsToday)) {
      outdated.current = list;
      if (needsToday) selectDay(today);
      else dispatch(HabitTypes.getHabitList(selectedDay));
      refreshDays();
      return;
    }
    if (outdated.current === list) return;
    outdated.current = undefined;
    const habit = list.find(({ identifier, cadence }) => identifier === id && cadence);
    if (habit) open(habit, deferred.habit);
    dispatch(HabitTypes.resetHabitListDeferredActions());
  }, [deferred, list, selectedDay]);
}
