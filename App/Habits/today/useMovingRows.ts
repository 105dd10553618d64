import { useEffectEvent, useLayoutEffect, useRef } from 'react';

/** The longest pause between the two clicks of a double click. */
const DOUBLE_CLICK_MILLISECONDS = 500;

/**
 * After a mark, the rows of the day change places: the marked one moves away, and another one comes to lie under the
 * pointer. Calls `onMove` then. Returns a function that tells whether this happened just now, so that a press may be
 * the second one of a double click, and was meant for the row before.
 */
export function useMovingRows(ids: string[], day: string | undefined, onMove: () => void): () => boolean {
  const order = ids.join();
  /** Stays the same while the rows only change places. */
  const rows = [day, ...[...ids].sort()].join();
  const before = useRef({ order, rows });
  const movedAt = useRef(Number.NEGATIVE_INFINITY);
  const move = useEffectEvent(onMove);
  useLayoutEffect(() => {
    const hasMoved = rows === before.current.rows && order !== before.current.order;
    before.current = { order, rows };
    if (!hasMoved) return;
    movedAt.current = performance.now();
    move();
  }, [order, rows]);
  return () => performance.now() - movedAt.current < DOUBLE_CLICK_MILLISECONDS;
}
