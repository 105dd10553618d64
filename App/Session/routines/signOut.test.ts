import { StartupTypes } from '../../Core/state/app';
import { DeeplinkTypes } from '../../Core/state/deeplink';
import { reset } from '../../Navigation/navigation';
import { credentials } from '../../Platform/credentials';
import { simulatedPhone } from '../../Platform/simulatedPhone';
import { PractitionersInfoClient } from '../../Services/practitionersInfo';
import { playServices, startSession } from '../../Store/testing';
import { keepEndingTokens } from '../endingToken';
import { LoginTypes } from '../state/login';
import { PatientTypes } from '../state/patient';
import { logout } from './signOut';

jest.mock('../../Navigation/navigation', () => ({ reset: jest.fn() }));

test('a member who closes the page at the welcome screen stays signed out', async () => {
  const removed = jest.spyOn(credentials, 'remove').mockResolvedValue();
  let removedBefore: string[] = [];
  jest.mocked(reset).mockImplementationOnce(() => {
    removedBefore = removed.mock.calls.flat();
  });
  await startSession({ login: { accessToken: 'token', refreshToken: 'r1' } }).run(logout);
  expect(removedBefore).toEqual(['login.refreshToken', 'login.accessToken', 'login.idToken']);
});

test("a sign-out removes the member's links, notices and notifications, and keeps the device's own settings", async () => {
  playServices();
  const known = {
    login: { accessToken: 'token', deviceId: 'd1' },
    app: { episodeThreshold: 5, userSettings: { m1: { hideChangeEmailModal: true } } },
    notifications: { preferences: { data: { habitReminders: true } } },
  };
  const { run, dispatch, getState } = startSession(known);
  dispatch(StartupTypes.setPersistedLoginId('ada@a.example'));
  dispatch(StartupTypes.setAppleWatchDisconnectedBannerVisible(true));
  dispatch(DeeplinkTypes.setDeferredDeeplink('verifyemail', { token: 'secret' }));
  dispatch(PatientTypes.setChangeEmailToken({ old_email: 'ada@a.example', token: 'secret' }));
  const directory = PractitionersInfoClient.create(known.login);
  simulatedPhone.setBadge(1);
  keepEndingTokens({ getState, dispatch } as never)(dispatch as never)(LoginTypes.logout());
  await run(logout);
  expect(simulatedPhone.settings.badge).toBe(0);
  expect(PractitionersInfoClient.create(known.login)).not.toBe(directory);
  expect(JSON.stringify(getState())).not.toMatch(/secret|ada@/);
  expect(getState().app.showAppleWatchDisconnectedModal).toBe(false);
  expect(getState()).toMatchObject({ ...known, login: { accessToken: null, deviceId: 'd1' } });
});
