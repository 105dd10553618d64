import type { Reducer, UnknownAction } from '@reduxjs/toolkit';

// biome-ignore lint/suspicious/noExplicitAny: a creator may take any arguments
type Creator = ((...args: any[]) => { type: string }) & { readonly type: string };
type Handler<State> = (state: State, action: UnknownAction) => State;

type Table<State> = {
  on<Made extends Creator>(
    creators: Made | readonly Made[],
    handle: (state: State, action: ReturnType<Made>) => State,
  ): Table<State>;
};

/**
 * A faster `createReducer` for the chat history alone. The drafts of `createReducer` would walk through thousands of
 * messages at every action; here the handlers get the plain state and return the next one.
 */
export function handlerTable<State>(initial: State, fill: (table: Table<State>) => void): Reducer<State> {
  const handlers = new Map<string, Handler<State>>();
  const table: Table<State> = {
    on(creators, handle) {
      for (const { type } of [creators].flat() as Creator[]) handlers.set(type, handle as Handler<State>);
      return table;
    },
  };
  fill(table);
  return (state = initial, action) => handlers.get(action.type)?.(state, action) ?? state;
}
