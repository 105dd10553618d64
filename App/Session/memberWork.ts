import { lazily } from '../Store/bindings';
import { all, call, type Routine, spawn } from '../Store/effects';
import { atLeisure, spread, whileSignedIn } from './routines/sessionScope';

/**
 * Points of a session at which other features have something to do.
 * - identified: the member's record has been read
 * - chatReady: the chat server has told who the member is there
 * - loading, loaded: while and after what every feature reads is fetched
 * - returned: the member is back from the background, with a good session
 * - online: the network is there again
 * - introduced: the member has given their name, birth date and province for the first time
 * - unasked: on the way into the app, the member is to be asked about their health first
 * - enrolled: the member's services are others than before, since an employer's coverage has been claimed for one
 */
export type Moment =
  'identified' | 'chatReady' | 'loading' | 'loaded' | 'returned' | 'online' | 'introduced' | 'unasked' | 'enrolled';

type Worker = () => unknown;

export type MemberWork = {
  at: Moment;
  run: Worker;
  /** The session's own routine goes on only when this is done. */
  waited?: boolean;
  /** The first screens show nothing of it, and come sooner when it keeps out of their way. */
  leisurely?: boolean;
  /** Begins within a few seconds, not at once: many members come back at the same moment. */
  spread?: boolean;
};

let table: readonly MemberWork[] = [];

/** The rows stand in the doors of the features. */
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
 * For bindings: names routines that work on a member's own data, whose code comes when it is first needed. The end of the
 * session ends them.
 */
export const forMember =
  <Module extends object>(code: () => Promise<Module>) =>
  (name: keyof Module) =>
    [whileSignedIn, lazily(code, name)] as const;
