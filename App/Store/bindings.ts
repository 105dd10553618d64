import type { Task } from 'redux-saga';
import * as saga from 'redux-saga/effects';
import { AppSessionTypes } from '../Core/state/appSession';
import { errors } from '../Platform/errors';
import { lateCode } from '../Platform/lateCode';
import { call, cancel, delay, fork, put, type Routine, take } from './effects';

/** A creator, named by the actions it makes, or a plain action type. */
type Pattern = string | { readonly type: string };
type Patterns = Pattern | Pattern[];

// biome-ignore lint/suspicious/noExplicitAny: each routine knows the action it is bound to
type Worker = (...args: any[]) => unknown;

/** One row of the root table: waits for its actions for as long as the store lives. */
export type Binding = () => Routine;

const typesOf = (on: Patterns) => [on].flat().map((pattern) => (typeof pattern === 'string' ? pattern : pattern.type));

/** Reports a failure that no routine has dealt with. The answer is what the store has to hear of it. */
export function reportFailure(error: unknown) {
  console.error('Unhandled Exception in Sagas.', error);
  errors.captureException(error);
  return AppSessionTypes.setSystemError(error, true);
}

/** A run that fails ends alone: its binding goes on listening, and so do all others. */
function* guarded(worker: Worker, ...args: unknown[]): Routine {
  try {
    yield* call(worker, ...args);
  } catch (error) {
    yield* put(reportFailure(error));
  }
}

/** Latest wins: a new action cancels the run that is still going. */
export const latest = (on: Patterns, worker: Worker, ...args: unknown[]): Binding =>
  function* () {
    yield saga.takeLatest(typesOf(on), guarded, worker, ...args);
  };

/**
 * Latest wins, but what only asks again for the same waits for the answer that is on its way: a poll would cancel its own
 * slow ones for ever. Then it is asked once more, since that answer may not know yet what has made somebody ask.
 */
export const latestOther = (on: Patterns, worker: Worker, ...args: unknown[]): Binding =>
  function* () {
    let running: { task: Task; question: string } | undefined;
    let isAsked = false;
    while (true) {
      const action = yield* take(typesOf(on));
      const question = JSON.stringify(action);
      isAsked = true;
      if (running?.task.isRunning() && running.question === question) continue;
      if (running) yield* cancel(running.task);
      const task = yield* fork(function* () {
        while (isAsked) {
          isAsked = false;
          yield* guarded(worker, ...args, action);
        }
      });
      running = { task, question };
    }
  };

/** Every action starts its own run; runs overlap. */
export const every = (on: Patterns, worker: Worker, ...args: unknown[]): Binding =>
  function* () {
    yield saga.takeEvery(typesOf(on), guarded, worker, ...args);
  };

/** First wins: actions that arrive during a run are dropped. */
export const first = (on: Patterns, worker: Worker, ...args: unknown[]): Binding =>
  function* () {
    yield saga.takeLeading(typesOf(on), guarded, worker, ...args);
  };

/** At most one start in each interval; the newest action that came too early starts the next. */
export const throttled = (milliseconds: number, on: Patterns, worker: Worker, ...args: unknown[]): Binding =>
  function* () {
    yield saga.throttle(milliseconds, typesOf(on), guarded, worker, ...args);
  };

/** Starts with the store, without an action. */
export const once = (worker: Worker, ...args: unknown[]): Binding =>
  function* () {
    yield* fork(guarded, worker, ...args);
  };

/**
 * Runs a routine at once and then again and again, the interval counted from the end of a run, until the stop action
 * cancels it. A run that fails has been a run: the next one follows all the same.
 */
export const poll = (
  start: Pattern,
  stop: Pattern,
  milliseconds: number,
  worker: Worker,
  ...args: unknown[]
): Binding =>
  function* () {
    while (true) {
      const action = yield* take(typesOf(start));
      const runner = yield* fork(function* () {
        while (true) {
          yield* guarded(worker, ...args, action);
          yield* delay(milliseconds);
        }
      });
      yield* take(typesOf(stop));
      yield* cancel(runner);
    }
  };

/** A routine whose code is loaded when its first action arrives. */
export const lazily = <Module, Name extends keyof Module>(load: () => Promise<Module>, name: Name): Worker =>
  function* (...args: unknown[]): Routine {
    const module = yield* call(lateCode<Module>, load);
    yield* call(module[name] as Worker, ...args);
  };
