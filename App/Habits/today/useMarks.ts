import { useEffect, useRef, useState } from 'react';
import { useStore } from 'react-redux';
import { askBeforeLeaving } from '../../Platform/leaving';
import { selectAccessToken } from '../../Session/state/login';
import { useAppSelector } from '../../Store/hooks';
import type { RootState } from '../../Store/rootReducer';
import { HabitTypes } from '../state/actions';
import { selectHabits } from '../state/habits';

type Mark = { id: string; day: string; isDone: boolean };

const isAnyRunning = ({ doneHabit, undoneHabit }: ReturnType<typeof selectHabits>) =>
  doneHabit.loading || undoneHabit.loading;

/** Marks habits as done or not done. The service accepts one at a time, so further ones wait here. */
export function useMarks(selectedDay: string) {
  const { dispatch, getState, subscribe } = useStore<RootState>();
  const habits = useAppSelector(selectHabits);
  const { doneHabit } = habits;
  const isBusy = isAnyRunning(habits);
  const queue = useRef<readonly Mark[]>([]);
  const [waiting, setWaiting] = useState(queue.current);
  const [last, setLast] = useState<Mark>();

  const stopAsking = useRef<() => void>(undefined);
  const setQueue = (marks: readonly Mark[]) => {
    queue.current = marks;
    setWaiting(marks);
    // Marks that wait exist only in this page, so the member is asked before leaving.
    stopAsking.current?.();
    stopAsking.current = marks.length > 0 ? askBeforeLeaving() : undefined;
  };
  useEffect(() => () => stopAsking.current?.(), []);

  const sendNext = () => {
    const [next, ...rest] = queue.current;
    if (!next) return;
    const state = getState();
    // After signing out, nobody would answer this request, and the next member's marks would wait for it.
    if (!selectAccessToken(state)) return setQueue([]);
    if (isAnyRunning(selectHabits(state))) return;
    setQueue(rest);
    setLast(next);
    dispatch((next.isDone ? HabitTypes.doneHabit : HabitTypes.undoneHabit)(next.id, next.day));
  };
  // Listens to the store itself, because browsers don't render Today while another tab is open. The marks would wait
  // until the member returns, and be lost if the app is closed before.
  useEffect(() => subscribe(sendNext));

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

  const underWay = isBusy && last ? [last, ...waiting] : waiting;
  const isMarking = (id: string, day: string) => underWay.some((mark) => mark.id === id && mark.day === day);

  return {
    isMarking,
    isSaving: underWay.length > 0,
    /** Pressing a habit again does nothing until its mark is saved. */
    mark(id: string, day: string, isDone: boolean) {
      if (isMarking(id, day)) return;
      setQueue([...queue.current, { id, day, isDone }]);
      sendNext();
    },
    /** The habit that was marked as done just now, for the celebration. */
    justDone: !isBusy && last?.isDone && last.day === selectedDay && doneHabit.id === last.id ? last.id : undefined,
    forgetLast: () => setLast((mark) => (isBusy ? mark : undefined)),
  };
}
