import type { Reducer, UnknownAction } from '@reduxjs/toolkit';
import { isRecord } from '@tessarin/shape';

type Slices = Record<string, Record<string, unknown>>;

export const RESTORE = 'RESTORE';

/** Puts stored slices back: each replaces the slice's state whole. No slice handles this action itself. */
export const restore = (slices: Slices) => ({ type: RESTORE, slices }) as const;

const isRestore = (action: UnknownAction): action is ReturnType<typeof restore> => action.type === RESTORE;

/**
 * Where a slice starts with a list or a record, only another one is taken back. A single damaged value in the storage would
 * otherwise break every start.
 */
function usable(stored: unknown, initial: unknown): unknown {
  if (Array.isArray(initial)) return Array.isArray(stored) ? stored : initial;
  if (!isRecord(initial)) return stored;
  if (!isRecord(stored)) return initial;
  return { ...initial, ...mapped(stored, (value, name) => usable(value, initial[name])) };
}

const mapped = (record: Record<string, unknown>, map: (value: unknown, name: string) => unknown) =>
  Object.fromEntries(Object.entries(record).map(([name, value]) => [name, map(value, name)]));

/** What was not stored, or did not exist yet when the slice was, starts as at a first launch. */
export function restorable<State extends object>(reducer: Reducer<State>): Reducer<State> {
  const initial = reducer(undefined, { type: 'INITIAL_STATE' }) as Slices;
  return (state, action) => {
    if (!isRestore(action)) return reducer(state, action);
    return { ...state, ...mapped(action.slices, (slice, name) => usable(slice, initial[name])) } as State;
  };
}
