import { ActiveMinutes } from '@tessarin/service-clients/activeMinutes';
import { AppConfig } from '../../Config/AppConfig';
import { selectAccessToken } from '../../Session/state/login';
import { select } from '../../Store/effects';

/** Made anew for each call: the token and the environment change while the app runs. */
export function* createActiveMinutes() {
  return new ActiveMinutes.Service(yield* select(selectAccessToken), AppConfig.ACTIVE_MINUTES_SERVICE_URL);
}

/** Why something failed, in few words. */
export const reasonOf = (error: unknown): string =>
  error instanceof Error ? error.message || error.name : String(error);
