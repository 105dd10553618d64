import { surveys } from '../../Platform/surveys';
import type { EligibleServices } from '../../Services/memberRecords';
import { startSession } from '../../Store/testing';
import { updateSprigVisitorAttributes } from './surveyAttributes';

test.each<[EligibleServices, string]>([
  [{ wellness_habits: {}, legal: {} }, 'true'],
  [{ wellness_habits: false as never, legal: {} }, 'false'],
  [{}, 'false'],
])('the services %j include wellness: %s', async (eligibleServices, hasWellness) => {
  const told = jest.spyOn(surveys, 'setVisitorAttribute').mockReturnValue();
  told.mockClear();
  const profile = { eligibleServices, sex: 'female', genderIdentity: null };
  await startSession({ patient: { profile } }).run(updateSprigVisitorAttributes);
  expect(told.mock.calls).toEqual([
    ['has_wellness', hasWellness],
    ['sex_at_birth', 'female'],
    ['gender_identity', 'undefined'],
  ]);
});
