import { WellnessCenter } from '@tessarin/service-clients/wellnessCenter';
import type { Shape } from '@tessarin/shape';
import { AppConfig } from '../../../Config/AppConfig';
import { I18n } from '../../../I18n/I18n';
import { selectAccessToken } from '../../../Session/state/login';
import { selectPatientProfile } from '../../../Session/state/patient';
import { type Routine, select } from '../../../Store/effects';

/** Made anew for each run: the token and the environment change while the app runs. */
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

/** The member's language, as the service names it. */
export const language = () => [I18n.baseLocale === 'en' ? 'en-us' : I18n.baseLocale];

/** The plans that cover the member, by which the service chooses challenges. */
export function* selectPlanTags(): Routine<string[]> {
  const { eligibilityIntervals } = yield* select(selectPatientProfile);
  return (eligibilityIntervals ?? [])
    .filter(({ status }) => status === 'active')
    .map(({ planId }) => `[g]org:plan_id_${planId}`);
}

/** An answer of another kind is none: taken for an empty one, it would tell members that their challenges are gone. */
export function read<Value>(shape: Shape<Value>, answer: unknown): Value {
  const value = shape(answer);
  if (value === undefined) throw new TypeError('The wellness centre has answered something else');
  return value;
}
