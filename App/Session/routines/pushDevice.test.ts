import { StartupTypes } from '../../Core/state/app';
import { device } from '../../Platform/device';
import { errors } from '../../Platform/errors';
import { permissions } from '../../Platform/permissions';
import { push } from '../../Platform/push';
import { playServices, startSession } from '../../Store/testing';
import { createNotificationChannels, registerPushToken, registerToken } from './pushDevice';

const signedIn = { login: { accessToken: 'token' }, patient: { profile: { id: 'm1' } } };

beforeEach(() => jest.useFakeTimers());
afterEach(() => {
  jest.useRealTimers();
  jest.restoreAllMocks();
});

test('a failing request is sent six times, with growing pauses, and reported once', async () => {
  const report = jest.spyOn(errors, 'captureException').mockImplementation(() => {});
  const requests = playServices(() => ({ status: 503 }));
  const { run, actions } = startSession(signedIn);
  const ended = run(registerPushToken, { pushToken: 'p1' });

  await jest.advanceTimersByTimeAsync(0);
  expect(requests).toHaveLength(1);
  for (const [index, seconds] of [2, 4, 8, 16, 32].entries()) {
    await jest.advanceTimersByTimeAsync(seconds * 1000 - 1);
    expect(requests).toHaveLength(index + 1);
    await jest.advanceTimersByTimeAsync(1);
    expect(requests).toHaveLength(index + 2);
  }
  await ended;
  expect(actions.map(({ retryCount }) => retryCount)).toEqual([0, 1, 2, 3, 4, 5]);
  expect(report).toHaveBeenCalledTimes(1);
});

test("the stored token is registered with the member's language, and clears an old failure", async () => {
  const requests = playServices();
  const { run, getState } = startSession({
    ...signedIn,
    app: { pushToken: 'p1', pushTokenError: 'no network', pushTokenRetryCount: 3 },
    patient: { profile: { id: 'm1', preferred_language: 'fr' } },
  });
  await run(registerToken);
  expect(requests).toEqual([
    {
      line: expect.stringMatching(/^POST .*\/v1\/devices$/),
      body: { data: expect.objectContaining({ language_tag: 'fr', tokens: [{ token: 'p1', platform: 'APNS' }] }) },
    },
  ]);
  expect(getState().app).toMatchObject({ pushToken: 'p1', pushTokenError: null, pushTokenRetryCount: 0 });
});

test('a token that arrives before the member is known waits', async () => {
  const requests = playServices();
  const { run, dispatch, getState } = startSession();
  dispatch(StartupTypes.setPushTokenRequest('p1'));
  await run(registerPushToken, { pushToken: 'p1' });
  expect(requests).toEqual([]);
  expect(getState().app.pushToken).toBe('p1');
});

test.each([
  { system: 'Android 13, which would ask at once', version: '33', status: 'denied', created: 0 },
  { system: 'Android 13 with the permission', version: '33', status: 'granted', created: 3 },
  { system: 'Android 12', version: '32', status: 'denied', created: 3 },
] as const)('channels on $system: $created', async ({ version, status, created }) => {
  jest.replaceProperty(device, 'platform', 'android');
  jest.replaceProperty(device, 'systemVersion', version);
  jest.spyOn(permissions, 'isEmulator').mockReturnValue(false);
  jest.spyOn(permissions, 'notificationStatus').mockResolvedValue(status);
  const create = jest.spyOn(push, 'createChannel').mockResolvedValue();
  await startSession().run(createNotificationChannels);
  expect(create).toHaveBeenCalledTimes(created);
});
