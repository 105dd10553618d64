import { WellnessCenter } from '@tessarin/service-clients/wellnessCenter';
import { AppConfig } from '../../../Config/AppConfig';
import { I18n } from '../../../I18n/I18n';
import { selectAccessToken } from '../../../Session/state/login';
import { selectPatientProfile } from '../../../Session/state/patient';
import { type Routine, select } from '../../../Store/effects';

/** Created for each routine, because the token and the environment can change. */
export function* createWellnessCenter() {
  const token = yield* select(selectAccessToken);
  const address = AppConfig.WELLNESSCENTER_SERVICE_URL;
  return {
    Challenges: new WellnessCenter.Challenges.Service(token, address),
    Trackers: new WellnessCenter.Trackers.Service(token, address),
    Users: new WellnessCenter.Users.Service(token, address),
  };
}

export type Clients = Awaited<
  ReturnType<typeof createWellnessCenter> extends Generator<unknown, infer Made> ? Made : never
>;

/** The service's code for the member's language. */
export const language = () => [I18n.baseLocale === 'en' ? 'en-us' : I18n.baseLocale];

/** The member's active plans, as tags by which the service selects challenges. */
export function* selectPlanTags(): Routine<string[]> {
  const { eligibilityIntervals } = yield* select(selectPatientProfile);
  return (eligibilityIntervals ?? [])
    .filter(({ status }) => status === 'active')
    .map(({ planId }) => `[g]org:plan_id_${planId}`);
}
