import type { Reducer, UnknownAction } from '@reduxjs/toolkit';
import { isRecord } from '@tessarin/shape';

type Slices = Record<string, Record<string, unknown>>;

export const RESTORE = 'RESTORE';

/** Puts stored slices back. Each replaces the whole state of its slice, and no slice handles this action itself. */
export const restore = (slices: Slices) => ({ type: RESTORE, slices }) as const;

const isRestore = (action: UnknownAction): action is ReturnType<typeof restore> => action.type === RESTORE;

/**
 * Accepts a stored list or record only where the slice starts with one, because a single damaged value could otherwise
 * break every start.
 */
function usable(stored: unknown, initial: unknown): unknown {
  if (Array.isArray(initial)) return Array.isArray(stored) ? stored : initial;
  if (!isRecord(initial)) return stored;
  if (!isRecord(stored)) return initial;
  return { ...initial, ...mapped(stored, (value, name) => usable(value, initial[name])) };
}

const mapped = (record: Record<string, unknown>, map: (value: unknown, name: string) => unknown) =>
  Object.fromEntries(Object.entries(record).map(([name, value]) => [name, map(value, name)]));

/** Adds `restore` to a reducer. Values that were not stored start as at the first launch. */
export function restorable<State extends object>(reducer: Reducer<State>): Reducer<State> {
  const initial = reducer(undefined, { type: 'INITIAL_STATE' }) as Slices;
  return (state, action) => {
    if (!isRestore(action)) return reducer(state, action);
    return { ...state, ...mapped(action.slices, (slice, name) => usable(slice, initial[name])) } as State;
  };
}
