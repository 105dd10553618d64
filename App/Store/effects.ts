import type { Task } from 'redux-saga';
import * as saga from 'redux-saga/effects';
import type { RootState } from './rootReducer';

/**
 * The steps of a routine, typed: `const answer = yield* call(client.getUser, id)` knows what it gets, which a plain
 * `yield` does not.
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

/** Starts a run that ends with the routine that started it. */
export function* fork<Args extends unknown[]>(step: (...args: Args) => unknown, ...args: Args): Routine<Task> {
  return (yield saga.fork(step as (...args: unknown[]) => unknown, ...args)) as Task;
}

/** Starts a run of its own: neither its end nor its failure touches the routine that started it. */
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

/** Runs steps together and waits for all; the first failure ends the others. */
export function* all<Of extends Steps>(steps: Of): Routine<Answers<Of>> {
  return (yield saga.all(steps as Record<string, never>)) as Answers<Of>;
}

/** Runs steps together until one ends; the others are cancelled and their answers stay undefined. */
export function* race<Of extends Steps>(steps: Of): Routine<Partial<Answers<Of>>> {
  return (yield saga.race(steps as Record<string, never>)) as Partial<Answers<Of>>;
}
