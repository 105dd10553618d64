import { lazily } from '../Store/bindings';
import { all, call, type Routine, spawn } from '../Store/effects';
import { atLeisure, spread, whileSignedIn } from './routines/sessionScope';

/**
 * Points in a session at which features can run their own routines:
 * - identified: the member's record has loaded
 * - chatReady: the member's id on the chat server is known
 * - loading, loaded: while the app loads the data that all features use, and afterwards
 * - returned: the member has returned to the app, and the session is valid
 * - online: the network connection is back
 * - introduced: the member has entered their name, birth date and province for the first time
 * - unasked: a new member should now answer questions about their health
 * - enrolled: the member's services have changed, for example after claiming coverage
 */
export type Moment =
  'identified' | 'chatReady' | 'loading' | 'loaded' | 'returned' | 'online' | 'introduced' | 'unasked' | 'enrolled';

type Worker = () => unknown;

export type MemberWork = {
  at: Moment;
  run: Worker;
  /** The session waits until this is done. */
  waited?: boolean;
  /** Runs when the device is idle, because the first screens don't need it. */
  leisurely?: boolean;
  /** Starts after a random delay of a few seconds, because many members return at the same moment. */
  spread?: boolean;
};

let table: readonly MemberWork[] = [];

/** Gets the `session` rows from each feature's `feature.ts`. */
export function provideMemberWork(rows: readonly MemberWork[]): void {
  table = rows;
}

export function* runMemberWork(at: Moment): Routine {
  const rows = table.filter((row) => row.at === at);
  for (const { run, leisurely, spread: isSpread } of rows.filter((row) => !row.waited)) {
    if (leisurely) yield* spawn(whileSignedIn, atLeisure, run);
    else if (isSpread) yield* spawn(whileSignedIn, spread, run);
    else yield* spawn(whileSignedIn, run);
  }
  yield* all(Object.fromEntries(rows.filter((row) => row.waited).map(({ run }, index) => [index, call(run)])));
}

/**
 * For bindings of routines that use a member's own data. Their code loads when it is first needed, and they are
 * cancelled when the session ends.
 */
export const forMember =
  <Module extends object>(code: () => Promise<Module>) =>
  (name: keyof Module) =>
    [whileSignedIn, lazily(code, name)] as const;
