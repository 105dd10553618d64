import type { Reducer, UnknownAction } from '@reduxjs/toolkit';

/** Puts stored slices back: each replaces the slice's state whole. No slice handles this action itself. */
export const restore = (slices: Record<string, unknown>) => ({ type: 'RESTORE' as const, slices });

const isRestore = (action: UnknownAction): action is ReturnType<typeof restore> => action.type === 'RESTORE';

export function restorable<State extends object>(reducer: Reducer<State>): Reducer<State> {
  return (state, action) =>
    isRestore(action) ? ({ ...state, ...action.slices } as State) : reducer(state, action);
}
