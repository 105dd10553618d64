import { useEffect, useRef } from 'react';
import { useAppDispatch, useAppSelector } from '../../Store/hooks';
import { HabitTypes } from '../state/actions';
import { selectHabits } from '../state/habits';
import type { Habit, HabitDeferredActions } from '../state/records';

type Section = {
  today: string;
  selectedDay: string;
  /** Shows another day, and loads its list. */
  selectDay: (day: string) => void;
  /** Loads the calendar above the list again. */
  refreshDays: () => void;
  /** Opens what was requested for a habit of the list. */
  open: (habit: Habit, wanted: HabitDeferredActions['habit']) => void;
};

/**
 * After a habit was added or edited from its own page, Today opens the matching help or sheet. It waits for a list that
 * was loaded after that change.
 */
export function useDeferredActions({ today, selectedDay, selectDay, refreshDays, open }: Section): void {
  const dispatch = useAppDispatch();
  const { habits, habitListDeferredActions: deferred } = useAppSelector(selectHabits);
  const list = habits.data;
  /** The list from before the change. Any other list is a new one. */
  const outdated = useRef<Habit[]>(undefined);

  // biome-ignore lint/correctness/useExhaustiveDependencies: the callbacks are new at each drawing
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
