import { _Sprig } from '../../Core/surveys';
import { type Routine, select } from '../../Store/effects';
import { selectPatientProfile } from '../state/patient';

export const WELLNESS_ELLIGIBLE_SERVICES = ['wellness_challenges', 'wellness_content', 'wellness_habits'];

/** Tells the survey service a few facts about the member, by which it chooses whom to ask. */
export function* updateSprigVisitorAttributes(): Routine {
  const { eligibleServices, sex, genderIdentity } = yield* select(selectPatientProfile);
  const hasWellness = WELLNESS_ELLIGIBLE_SERVICES.some(
    (id) => Object.hasOwn(eligibleServices, id) && eligibleServices[id],
  );
  _Sprig.setVisitorAttribute('has_wellness', String(hasWellness));
  // The surveys' rules expect "undefined" for what is missing.
  _Sprig.setVisitorAttribute('sex_at_birth', String(sex ?? undefined));
  _Sprig.setVisitorAttribute('gender_identity', String(genderIdentity ?? undefined));
}
