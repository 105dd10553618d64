import { configureStore, isAction, type Middleware, type Reducer, Tuple, type UnknownAction } from '@reduxjs/toolkit';
import createSagaMiddleware from 'redux-saga';
import { type DeepPartial, deepMerge } from '../Core/deepMerge';
import { LoggerTypes } from '../Core/state/logger';
import { features } from '../features';
import { call } from './effects';
import { type RootState, reducerWith } from './rootReducer';

type State = Required<RootState>;

const allSlices = Object.assign({}, ...Object.values(features).map(({ slices }) => slices));
const rootReducer = reducerWith(allSlices) as Reducer<State>;

/**
 * For tests of routines: a store with all slices, and with `known` merged into their initial state. To let delays pass,
 * use `jest.useFakeTimers()` and `await jest.advanceTimersByTimeAsync(milliseconds)`.
 */
export function startSession(known: DeepPartial<State> = {}) {
  const actions: UnknownAction[] = [];
  const log: unknown[] = [];
  const record: Middleware = () => (next) => (action) => {
    if (!isAction(action)) return next(action);
    if (action.type === LoggerTypes.log.type) log.push((action as ReturnType<typeof LoggerTypes.log>).message);
    else actions.push(action as UnknownAction);
    return next(action);
  };
  // The test that waits for the routine gets the error, so it needn't be in the console.
  const routines = createSagaMiddleware({ onError: () => {} });
  const store = configureStore({
    reducer: rootReducer,
    preloadedState: deepMerge(rootReducer(undefined, { type: 'first state' }), known),
    middleware: () => new Tuple(record, routines),
  });
  return {
    /** All dispatched actions except log lines, which are in `log`. */
    actions,
    log,
    dispatch: store.dispatch,
    getState: store.getState,
    subscribe: store.subscribe,
    /** Resolves with the routine's result, and rejects if it fails. */
    run: <Args extends unknown[]>(routine: (...args: Args) => unknown, ...args: Args): Promise<unknown> =>
      routines.run(() => call(routine, ...args)).toPromise(),
  };
}

type Sent = { line: string; body: unknown };
type Reply = { status?: number; body?: unknown };

/**
 * Answers all requests in place of the services. Returns the requests, without the host in their addresses. Requests to
 * the sandbox's recorders are left out, because they are sent at unpredictable times.
 */
export function playServices(answer: (line: string) => Reply | Promise<Reply> = () => ({})): Sent[] {
  const requests: Sent[] = [];
  jest.spyOn(globalThis, 'fetch').mockImplementation(async (url, { method, body } = {}) => {
    const line = `${method} ${new URL(String(url)).pathname}`;
    if (!line.includes('/recorder/')) requests.push({ line, body: typeof body === 'string' ? JSON.parse(body) : body });
    const reply = await answer(line);
    return new Response(reply.body === undefined ? null : JSON.stringify(reply.body), { status: reply.status });
  });
  return requests;
}
