import { StartupTypes } from '../../../Core/state/app';
import { AppSessionTypes } from '../../../Core/state/appSession';
import { LoginTypes } from '../../../Session/state/login';
import { PatientTypes } from '../../../Session/state/patient';
import { playServices, startSession } from '../../../Store/testing';
import { updateUserProfile, watchForUpdateUserProfileOpportunity } from './profilePush';

afterEach(() => jest.restoreAllMocks());

const names = { display_name: 'Maya Roy', first_name: 'Maya', last_name: 'Roy' };

test.each([
  ['with their preferred name', { id: '7', givenName: 'Maria', preferredName: 'Maya', familyName: 'Roy' }, names],
  ['without a name if half of it is missing', { id: '7', givenName: 'Maria' }, {}],
])('the wellness centre stores a member %s', async (_, profile, known) => {
  const requests = playServices();
  await startSession({ login: { accessToken: 'token' }, patient: { profile } }).run(updateUserProfile);
  const line = expect.stringMatching(/^PUT .*\/my\/profile$/);
  expect(requests).toEqual([{ line, body: { timezone: expect.any(String), ...known } }]);
});

const memberRead = PatientTypes.penwickV2UserFetchSuccess({ eligibleServices: {} } as never);
const profileRead = PatientTypes.patientProfileFetchSuccess({});
const renamed = PatientTypes.patientProfileUpdateSuccess({});
const returned = AppSessionTypes.setAppForegrounded();

test.each([
  ['starting the app', [StartupTypes.startup(), memberRead], 1],
  ['signing in', [memberRead, LoginTypes.loginSuccess({ accessToken: 't' } as never)], 1],
  ['returning to the app', [returned, profileRead], 1],
  ['returning to the app without a new profile', [returned, returned], 0],
  ['two changes of the name', [renamed, renamed], 2],
])('after %s the profile is sent', async (_, actions, times) => {
  const push = jest.fn(() => Promise.resolve());
  const { run, dispatch } = startSession();
  run(watchForUpdateUserProfileOpportunity, push);
  for (const action of actions) dispatch(action);
  await new Promise((resolve) => setTimeout(resolve));
  expect(push).toHaveBeenCalledTimes(times);
});
