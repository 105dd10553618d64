import { type RefObject, useEffect, useLayoutEffect, useRef, useState } from 'react';
import type { View } from 'react-native';
import { keyboardUse } from '../../Platform/keyboardUse';
import type { Habit } from '../state/records';

/** How long after the last mark the rows still stay in place. Some members think for seconds about each habit. */
const PAUSE_MILLISECONDS = 10_000;
/** A press this soon after the rows have moved was meant for the one that was there before. */
const REACTION_MILLISECONDS = 350;
/** The longest pause between the two clicks of a double click. */
const DOUBLE_CLICK_MILLISECONDS = 500;

/**
 * Marked habits move to the end of the list. While the member marks one after the other, the rows stay where they are, so
 * that the next one doesn't move away from under the finger. They also stay while the keyboard focus is in the list, or
 * will return to it from a sheet, because the page would have to scroll after it.
 *
 * Returns the rows, and a function that must be called at each press. It returns whether the press counts.
 */
export function useSteadyRows(
  habits: Habit[],
  day: string | undefined,
  isBusy: boolean,
  list: RefObject<View | null>,
): [rows: Habit[], press: (id: string) => boolean] {
  const [held, setHeld] = useState<{ day?: string; ids: string[] }>();
  useEffect(() => {
    if (!held || isBusy) return;
    const release = setInterval(() => {
      if (!keyboardUse.isIn(list.current)) setHeld(undefined);
    }, PAUSE_MILLISECONDS);
    return () => clearInterval(release);
  }, [held, isBusy, list]);

  // After a look at another day, the rows are in their new places at once.
  if (held && held.day !== day) setHeld(undefined);
  const inPlace = held ? held.ids.flatMap((id) => habits.filter(({ identifier }) => identifier === id)) : habits;
  // When a habit was added or removed, the places of before no longer fit.
  const rows = inPlace.length === habits.length ? inPlace : habits;

  const ids = rows.map(({ identifier }) => identifier);
  const order = ids.join();
  /** Stays the same while the rows only change places. */
  const members = [day, ...[...ids].sort()].join();
  const before = useRef({ order, members });
  const movedAt = useRef(Number.NEGATIVE_INFINITY);
  useLayoutEffect(() => {
    const hasMoved = members === before.current.members && order !== before.current.order;
    before.current = { order, members };
    if (hasMoved) movedAt.current = performance.now();
  }, [order, members]);

  const last = useRef({ id: '', at: Number.NEGATIVE_INFINITY });
  function press(id: string): boolean {
    const now = performance.now();
    if (now - movedAt.current < REACTION_MILLISECONDS) return false;
    if (last.current.id === id && now - last.current.at < DOUBLE_CLICK_MILLISECONDS) return false;
    last.current = { id, at: now };
    setHeld({ day, ids });
    return true;
  }
  return [rows, press];
}
