import { ActiveMinutes } from '@tessarin/service-clients/activeMinutes';
import { AppConfig } from '../../Config/AppConfig';
import { selectAccessToken } from '../../Session/state/login';
import { select } from '../../Store/effects';

/** Created for each call, because the token and the environment can change. */
export function* createActiveMinutes() {
  return new ActiveMinutes.Service(yield* select(selectAccessToken), AppConfig.ACTIVE_MINUTES_SERVICE_URL);
}

/** A short description of an error. */
export const reasonOf = (error: unknown): string =>
  error instanceof Error ? error.message || error.name : String(error);
