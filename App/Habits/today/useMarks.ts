import { useEffect, useRef, useState } from 'react';
import { toast } from '../../Components/windows/toasts';
import { I18n } from '../../I18n/I18n';
import { useAppDispatch, useAppSelector } from '../../Store/hooks';
import { HabitTypes } from '../state/actions';
import { selectHabits } from '../state/habits';

type Mark = { id: string; day: string; isDone: boolean };

/** Marks habits as done or not done. The service accepts one at a time, so further ones wait here. */
export function useMarks(selectedDay: string) {
  const dispatch = useAppDispatch();
  const { doneHabit, undoneHabit } = useAppSelector(selectHabits);
  const [waiting, setWaiting] = useState<Mark[]>([]);
  const [last, setLast] = useState<Mark>();
  const isBusy = doneHabit.loading || undoneHabit.loading;

  useEffect(() => {
    const [next, ...rest] = waiting;
    if (isBusy || !next) return;
    setWaiting(rest);
    setLast(next);
    dispatch((next.isDone ? HabitTypes.doneHabit : HabitTypes.undoneHabit)(next.id, next.day));
  }, [isBusy, waiting, dispatch]);

  const isBusyNow = useRef(isBusy);
  isBusyNow.current = isBusy;
  // biome-ignore lint/correctness/useExhaustiveDependencies: the results of earlier requests belong to the previous day
  useEffect(
    () => () => {
      // A running request still has to report its result.
      if (isBusyNow.current) return;
      dispatch(HabitTypes.resetDoneHabit());
      dispatch(HabitTypes.resetUndoneHabit());
    },
    [selectedDay, dispatch],
  );

  useFailureNotice(doneHabit.retry);
  useFailureNotice(undoneHabit.retry);

  const underWay = isBusy && last ? [last, ...waiting] : waiting;
  const isMarking = (id: string, day: string) => underWay.some((mark) => mark.id === id && mark.day === day);

  return {
    isMarking,
    isSaving: underWay.length > 0,
    /** Pressing a habit again does nothing until its mark is saved. */
    mark(id: string, day: string, isDone: boolean) {
      if (!isMarking(id, day)) setWaiting((list) => [...list, { id, day, isDone }]);
    },
    /** The habit that was marked as done just now, for the celebration. */
    justDone: !isBusy && last?.isDone && last.day === selectedDay && doneHabit.id === last.id ? last.id : undefined,
    forgetLast: () => setLast((mark) => (isBusy ? mark : undefined)),
  };
}

/** Shows the message once for each failed request. */
function useFailureNotice(hasFailed: boolean): void {
  useEffect(() => {
    if (hasFailed) toast.show({ text1: I18n.t('Habits.habit.retry') });
  }, [hasFailed]);
}
