import { spreadOut } from '../../Core/pauses';
import { AppSessionTypes, selectIsActive } from '../../Core/state/appSession';
import { dayjs } from '../../I18n/dates';
import { clock } from '../../Platform/clock';
import { delay, type Routine, select, take } from '../../Store/effects';

/** What is asked for so early in a day is asked for because the day has begun. */
const BEGINNING_MILLISECONDS = 3000;

/**
 * Goes before requests that a new day brings about. At midnight all open pages of a time zone would send them in the same
 * second: those that are seen wait for a random while, and the others until somebody looks at them.
 */
export function* spreadNewDay(): Routine {
  const now = clock.now();
  const hasJustBegun = now - dayjs(now).startOf('day').valueOf() < BEGINNING_MILLISECONDS;
  if (hasJustBegun && (yield* select(selectIsActive))) yield* delay(spreadOut());
  if (!(yield* select(selectIsActive))) yield* take(AppSessionTypes.setAppForegrounded.type);
}
