import type { Reducer, UnknownAction } from '@reduxjs/toolkit';

type Slices = Record<string, Record<string, unknown>>;

export const RESTORE = 'RESTORE';

/** Puts stored slices back: each replaces the slice's state whole. No slice handles this action itself. */
export const restore = (slices: Slices) => ({ type: RESTORE, slices }) as const;

const isRestore = (action: UnknownAction): action is ReturnType<typeof restore> => action.type === RESTORE;

/** What was not stored, or did not exist yet when the slice was, starts as at a first launch. */
export function restorable<State extends object>(reducer: Reducer<State>): Reducer<State> {
  const initial = reducer(undefined, { type: 'INITIAL_STATE' }) as Slices;
  return (state, action) => {
    if (!isRestore(action)) return reducer(state, action);
    const restored = Object.entries(action.slices).map(([name, slice]) => [name, { ...initial[name], ...slice }]);
    return { ...state, ...Object.fromEntries(restored) } as State;
  };
}
