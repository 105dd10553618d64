import type { Task } from 'redux-saga';
import * as saga from 'redux-saga/effects';
import { AppSessionTypes } from '../Core/state/appSession';
import { errors } from '../Platform/errors';
import { idle } from '../Platform/idle';
import { neededCode } from '../Platform/neededCode';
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
 * Like `latest`, but a repeated request doesn't cancel the running one: a slow request that is repeated regularly would
 * never finish. The routine runs once more afterwards, because the first answer may already be out of
 * date.
 */
export const latestUnlessRepeated = (on: Patterns, worker: Worker, ...args: unknown[]): Binding =>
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

/**
 * Ignores actions that arrive while the routine is running. The store doesn't: if an action shows a spinner, the routine
 * must hide it at its very end, because a second press may have shown it again.
 */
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
 * Repeats a routine from the start action to the stop action, and ignores other start actions in between. The pause
 * follows each run, even a failed one.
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

const toPreload = new Set<() => Promise<unknown>>();

/** A routine whose code is loaded when the first action for it arrives, or earlier by `preloadRoutines`. */
export function lazily<Module, Name extends keyof Module>(load: () => Promise<Module>, name: Name): Worker {
  toPreload.add(load);
  return function* (...args: unknown[]): Routine {
    const module = yield* call(neededCode<Module>, load);
    yield* call(module[name] as Worker, ...args);
  };
}

/** Loads the code of all routines while the app is idle, so that later presses don't depend on the network. */
export async function preloadRoutines(): Promise<void> {
  for (const load of toPreload) {
    await idle();
    // If this fails, the code is loaded when a routine is needed.
    await load().catch(() => {});
  }
}
