import type { Task } from 'redux-saga';
import * as saga from 'redux-saga/effects';
import type { RootState } from './rootReducer';

/**
 * Typed steps for routines: with `const answer = yield* call(client.getUser, id)`, TypeScript knows the type of the
 * answer. With a plain `yield`, it doesn't.
 */
export type Routine<Result = void> = Generator<unknown, Result, unknown>;

type Answer<Result> = Result extends Generator<unknown, infer Value, unknown> ? Value : Awaited<Result>;

export function* call<Args extends unknown[], Result>(
  step: (...args: Args) => Result,
  ...args: Args
): Routine<Answer<Result>> {
  return (yield saga.call(step as (...args: unknown[]) => unknown, ...args)) as Answer<Result>;
}

export function* select<Args extends unknown[], Selected>(
  selector: (state: RootState, ...args: Args) => Selected,
  ...args: Args
): Routine<Selected> {
  return (yield saga.select(selector as (state: unknown, ...args: unknown[]) => unknown, ...args)) as Selected;
}

export function* put<Action extends { type: string }>(action: Action): Routine<Action> {
  return (yield saga.put(action)) as Action;
}

export function* take<Action extends { type: string }>(
  pattern: string | string[] | ((action: Action) => boolean),
): Routine<Action> {
  return (yield saga.take(pattern as string)) as Action;
}

/** Starts a routine that is cancelled when the calling one is cancelled. */
export function* fork<Args extends unknown[]>(step: (...args: Args) => unknown, ...args: Args): Routine<Task> {
  return (yield saga.fork(step as (...args: unknown[]) => unknown, ...args)) as Task;
}

/** Starts an independent routine: its failure or end doesn't affect the calling one. */
export function* spawn<Args extends unknown[]>(step: (...args: Args) => unknown, ...args: Args): Routine<Task> {
  return (yield saga.spawn(step as (...args: unknown[]) => unknown, ...args)) as Task;
}

export function* delay(milliseconds: number): Routine {
  yield saga.delay(milliseconds);
}

export function* cancel(task: Task): Routine {
  yield saga.cancel(task);
}

type Steps = Record<string, Routine<unknown>>;
type Answers<Of extends Steps> = { [Name in keyof Of]: Answer<Of[Name]> };

/** Runs steps together and waits for all of them. If one fails, the others are cancelled. */
export function* all<Of extends Steps>(steps: Of): Routine<Answers<Of>> {
  return (yield saga.all(steps as Record<string, never>)) as Answers<Of>;
}

/** Runs steps together until one of them ends. The others are cancelled, and their results are undefined. */
export function* race<Of extends Steps>(steps: Of): Routine<Partial<Answers<Of>>> {
  return (yield saga.race(steps as Record<string, never>)) as Partial<Answers<Of>>;
}
