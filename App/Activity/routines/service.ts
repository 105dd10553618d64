import { ActiveMinutes } from '@tessarin/service-clients/activeMinutes';
import type { Shape } from '@tessarin/shape';
import { AppConfig } from '../../Config/AppConfig';
import { selectAccessToken } from '../../Session/state/login';
import { select } from '../../Store/effects';

/** Made anew for each call: the token and the environment change while the app runs. */
export function* createActiveMinutes() {
  return new ActiveMinutes.Service(yield* select(selectAccessToken), AppConfig.ACTIVE_MINUTES_SERVICE_URL);
}

/** An answer of another kind is none: taken for an empty one, it would tell members that they have done nothing. */
export function read<Value>(shape: Shape<Value>, answer: unknown): Value {
  const value = shape(answer);
  if (value === undefined) throw new TypeError('The active-minutes service has answered something else');
  return value;
}

/** Why something failed, in few words. */
export const reasonOf = (error: unknown): string =>
  error instanceof Error ? error.message || error.name : String(error);
