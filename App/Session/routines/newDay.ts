import { spreadOut } from '../../Core/pauses';
import { AppSessionTypes, selectIsActive } from '../../Core/state/appSession';
import { dayjs } from '../../I18n/dates';
import { clock } from '../../Platform/clock';
import { delay, type Routine, select, take } from '../../Store/effects';

/** Requests this soon after midnight are sent because a new day has begun. */
const BEGINNING_MILLISECONDS = 3000;

/**
 * Delays requests for a new day's data. At midnight, all open pages in a time zone would otherwise send them in the
 * same second. Visible pages wait for a random time, and hidden ones send nothing until the member looks at them.
 */
export function* spreadNewDay(): Routine {
  const now = clock.now();
  const hasJustBegun = now - dayjs(now).startOf('day').valueOf() < BEGINNING_MILLISECONDS;
  if (hasJustBegun && (yield* select(selectIsActive))) yield* delay(spreadOut());
  if (!(yield* select(selectIsActive))) yield* take(AppSessionTypes.setAppForegrounded.type);
}
