import { LoginTypes } from '../Session/state/login';
import { playServices, startSession } from '../Store/testing';
import { getLatestWellBeingAssessment, getRecommendations } from './routines/wellBeing';
import { INITIAL_STATE, WellBeingTypes } from './state/wellBeing';

const member = { login: { accessToken: 'token' }, patient: { profile: { id: 'm1' } } };

test.each([
  ['several scores, the newest first', { body: { data: [{ score: 57 }, { score: 40 }] } }, { score: 57 }],
  ['no score yet', { body: { data: [] } }, null],
  ['an unknown format', { body: { data: { score: 57 } } }, null],
  ['a failure', { status: 503 }, null],
])('the score after the service has answered with %s', async (_, reply, expected) => {
  const requests = playServices(() => reply);
  const { run, getState } = startSession(member);
  await run(getLatestWellBeingAssessment);
  expect(getState().wellBeingAssessment.latest).toEqual({ loading: false, data: expected });
  expect(requests.map(({ line }) => line)).toEqual([expect.stringMatching(/members\/m1\/properties\/questionnaires$/)]);
});

test("without the member's record, no score is requested", async () => {
  const requests = playServices();
  const { run, getState } = startSession({ login: member.login });
  await run(getLatestWellBeingAssessment);
  expect(requests).toEqual([]);
  expect(getState().wellBeingAssessment.latest.loading).toBe(false);
});

test("if recommendations can't be loaded again, the member can try again, and the next member sees none", async () => {
  const { run, getState, dispatch } = startSession(member);
  playServices(() => ({ body: [{ type: 'mh', recommendation: { en: 'Rest', fr: 'Repos' } }] }));
  await run(getRecommendations);
  dispatch(WellBeingTypes.getRecommendations());
  expect(getState().wellBeingAssessment.recommendations).toMatchObject({ loading: true, data: [{ type: 'mh' }] });

  playServices(() => ({ status: 503 }));
  await run(getRecommendations);
  expect(getState().wellBeingAssessment.recommendations).toEqual({ loading: false, retry: true, data: [] });
  dispatch(LoginTypes.sessionEnded());
  expect(getState().wellBeingAssessment).toEqual(INITIAL_STATE);
});
