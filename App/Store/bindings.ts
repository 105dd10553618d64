import type { Task } from 'redux-saga';
import * as saga from 'redux-saga/effects';
import { AppSessionTypes } from '../Core/state/appSession';
import { errors } from '../Platform/errors';
import { lateCode } from '../Platform/lateCode';
import { call, cancel, delay, fork, put, type Routine, take } from './effects';

/** An action creator or an action type. */
type Pattern = string | { readonly type: string };
type Patterns = Pattern | Pattern[];

// biome-ignore lint/suspicious/noExplicitAny: each routine knows the action it is bound to
type Worker = (...args: any[]) => unknown;

/** Connects actions with a routine for as long as the store exists. */
export type Binding = () => Routine;

const typesOf = (on: Patterns) => [on].flat().map((pattern) => (typeof pattern === 'string' ? pattern : pattern.type));

/** Reports a failure that no routine has handled. Returns the action that records it in the store. */
export function reportFailure(error: unknown) {
  console.error('Unhandled Exception in Sagas.', error);
  errors.captureException(error);
  return AppSessionTypes.setSystemError(error, true);
}

/** Keeps a failed run from ending its binding, or any other one. */
function* guarded(worker: Worker, ...args: unknown[]): Routine {
  try {
    yield* call(worker, ...args);
  } catch (error) {
    yield* put(reportFailure(error));
  }
}

/** A new action cancels the routine that is still running. */
export const latest = (on: Patterns, worker: Worker, ...args: unknown[]): Binding =>
  function* () {
    yield saga.takeLatest(typesOf(on), guarded, worker, ...args);
  };

/**
 * Like `latest`, but a repeated request doesn't cancel the running one, since a poll could otherwise cancel its own
 * slow requests again and again. The routine runs once more afterwards, because the first answer may already be out of
 * date.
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

/** Every action starts the routine, also while it is still running for another one. */
export const every = (on: Patterns, worker: Worker, ...args: unknown[]): Binding =>
  function* () {
    yield saga.takeEvery(typesOf(on), guarded, worker, ...args);
  };

/** Ignores actions that arrive while the routine is running. */
export const first = (on: Patterns, worker: Worker, ...args: unknown[]): Binding =>
  function* () {
    yield saga.takeLeading(typesOf(on), guarded, worker, ...args);
  };

/** Starts at most one run in each interval. The latest action that came too early starts the next one. */
export const throttled = (milliseconds: number, on: Patterns, worker: Worker, ...args: unknown[]): Binding =>
  function* () {
    yield saga.throttle(milliseconds, typesOf(on), guarded, worker, ...args);
  };

/** Starts the routine together with the store, without an action. */
export const once = (worker: Worker, ...args: unknown[]): Binding =>
  function* () {
    yield* fork(guarded, worker, ...args);
  };

/**
 * Runs a routine at once and then repeatedly, until the stop action cancels it. The interval starts when a run has
 * ended, also if it has failed.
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

/** A routine whose code is loaded when the first action for it arrives. */
export const lazily = <Module, Name extends keyof Module>(load: () => Promise<Module>, name: Name): Worker =>
  function* (...args: unknown[]): Routine {
    const module = yield* call(lateCode<Module>, load);
    yield* call(module[name] as Worker, ...args);
  };
