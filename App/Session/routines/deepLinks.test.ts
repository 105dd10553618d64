import { act } from 'react';
import { toast } from '../../Components/windows/toasts';
import { AppConfig } from '../../Config/AppConfig';
import { _Analytics } from '../../Core/analytics';
import { DeeplinkTypes } from '../../Core/state/deeplink';
import { PatientHistoryTypes } from '../../Messaging/state/actions';
import { navigationRef } from '../../Navigation/navigation';
import * as alerts from '../../Platform/alert';
import type { LinkEvent } from '../../Platform/deepLinks.types';
import { device } from '../../Platform/device';
import { latest } from '../../Store/bindings';
import { startSession } from '../../Store/testing';
import { unlock } from '../locks';
import { LoginTypes } from '../state/login';
import { openScreens, openToLinks, showScreens, standAt } from '../testScreens';
import { followWaitingLink, processDeferredDeeplink, watchDeeplinkRequests } from './deepLinks';
import { enrolWithEnrolmentCodeDeeplink } from './enrolment';
import { logout } from './signOut';

let openLink: (event: LinkEvent) => void;
jest.mock('../../Platform/deepLinks', () => ({
  deepLinks: {
    subscribe: (listener: typeof openLink) => {
      openLink = listener;
      return () => {};
    },
  },
}));
jest.mock('./enrolment', () => ({ enrolWithEnrolmentCodeDeeplink: jest.fn(() => []) }));

const signedIn = {
  login: { accessToken: 'token' },
  deeplink: { readyToProcess: true },
  patient: { profile: { eligibleServices: { habits: {} } } },
};
const signedOut = { login: { accessToken: null } };

const linkTo = (path: string, params = {}) =>
  act(async () => openLink({ params: { $deeplink_path: path, ...params } }));
const wait = (milliseconds: number) => act(() => jest.advanceTimersByTimeAsync(milliseconds));
const screen = () => navigationRef.getCurrentRoute();
const told = () => jest.mocked(toast.show).mock.calls.map(([{ text2 }]) => text2);
const reported = () => jest.mocked(_Analytics.trackEvent).mock.calls.map(([name]) => name);

function start(known: Parameters<typeof startSession>[0] = signedIn) {
  const session = startSession(known);
  session.run(latest(DeeplinkTypes.processDeferredDeeplink, processDeferredDeeplink));
  session.run(watchDeeplinkRequests);
  return session;
}

const names =
  'welcome tabbar conversation habitDetailScreen signupEnrolmentCode verifyNewEmail verifyNewEmailResult newProfile publicComputer mandatoryMFAScreen networkLogger applock';
openToLinks('conversation', 'habitDetailScreen', 'signupEnrolmentCode', 'verifyNewEmail');
beforeAll(() => showScreens(names.split(' ')));
beforeEach(() => {
  jest.useFakeTimers();
  jest.restoreAllMocks();
  jest.spyOn(toast, 'show').mockReturnValue();
  jest.spyOn(_Analytics, 'trackEvent').mockReturnValue();
  standAt('tabbar');
});
afterEach(() => jest.useRealTimers());

test('a link opens its screen for a member who is ready, and so does the next link', async () => {
  const { getState } = start();
  await linkTo('/conversation/', { channelId: 'ep1', '~referring_link': 'https://link.example/a' });
  expect(screen()).toMatchObject({ name: 'conversation', params: { channelId: 'ep1' } });
  expect(getState().deeplink.path).toBeNull();
  await act(async () => openLink({ error: new Error('no answer') }));
  await act(async () => openLink({ params: { '+non_branch_link': `${AppConfig.AUTH0_URL}/habitDetailScreen` } }));
  await linkTo('habitDetailScreen', { id: '7', services: 'habits' });
  expect(screen()).toMatchObject({ name: 'habitDetailScreen', params: { id: '7' } });
  expect(reported()).toEqual(['deep_link_opened']);
});

test.each([
  [
    'a service that the member does not have',
    'conversation',
    { services: 'habits,legal' },
    'You do not have access to this link.',
  ],
  [
    'a service whose name is a built-in property',
    'conversation',
    { services: 'constructor' },
    'You do not have access to this link.',
  ],
  ['a programme that the member does not have', 'navigateToIcbt', {}, 'You do not have access to this link.'],
  ['no route', 'nowhere', {}, 'Invalid link.'],
  ['a route for testers', 'networkLogger', {}, 'Invalid link.'],
  ['an unknown action', 'action/pay', {}, 'Invalid link.'],
  ['a sign-in without its connection', 'action/login', {}, 'Invalid link.'],
  ['a new conversation about nothing', 'action/newConsult', {}, 'Invalid link.'],
  ['an enrolment without its code', 'signupEnrolmentCode', {}, 'Invalid link.'],
  ['a type', '', { type: 'share' }, 'Invalid link.'],
])('a link to %s is refused', async (_, path, params, reason) => {
  const { getState } = start();
  await linkTo(path, params);
  expect(told()).toEqual([reason]);
  expect(openScreens()).toEqual(['tabbar']);
  expect(getState().deeplink).toMatchObject({ path: null, props: {} });
  expect(getState().login.accessToken).toBe('token');
});

test('a link can start a conversation on a topic', async () => {
  const { actions } = start();
  await linkTo('action/newConsult', { command_post: '/r intake' });
  expect(actions).toContainEqual(PatientHistoryTypes.createEpisodeRequest(null, '/r intake'));
});

test('reports about links never contain their tokens', async () => {
  const { dispatch } = start(signedOut);
  await linkTo('nowhere?token=s3cret', { token: 's3cret', '~referring_link': 'https://link.example/?token=s3cret' });
  dispatch(DeeplinkTypes.setReadyToProcess(true));
  await act(async () => dispatch(DeeplinkTypes.processDeferredDeeplink()));
  await linkTo('conversation?token=s3cret', { token: 's3cret' });
  expect(reported()).toEqual(['deep_link_opened', 'deep_link_rejected', 'deep_link_rejected']);
  expect(JSON.stringify(jest.mocked(_Analytics.trackEvent).mock.calls)).not.toContain('s3cret');
});

describe('a link that arrives before the member has passed the gates', () => {
  test('waits, and a newer link replaces it completely', async () => {
    standAt('welcome');
    const { dispatch } = start(signedOut);
    await linkTo('conversation', { channelId: 'ep1', services: 'legal' });
    await linkTo('habitDetailScreen', { id: '7' });
    await act(async () => dispatch(DeeplinkTypes.processDeferredDeeplink()));
    expect(openScreens()).toEqual(['welcome']);

    await act(async () => dispatch(DeeplinkTypes.setReadyToProcess(true)));
    expect(openScreens()).toEqual(['welcome']);
    await act(async () => dispatch(DeeplinkTypes.processDeferredDeeplink()));
    expect(screen()).toMatchObject({ name: 'habitDetailScreen', params: { id: '7' } });
    expect(told()).toEqual([]);
  });

  test('expires after an hour without a message', async () => {
    const { dispatch, getState } = start(signedOut);
    await linkTo('conversation');
    await wait(3_600_000);
    dispatch(DeeplinkTypes.setReadyToProcess(true));
    await act(async () => dispatch(DeeplinkTypes.processDeferredDeeplink()));
    expect(openScreens()).toEqual(['tabbar']);
    expect(getState().deeplink.path).toBeNull();
    expect([told(), reported()]).toEqual([[], ['deep_link_expired']]);
  });

  test.each([LoginTypes.logout(), LoginTypes.sessionEnded()])('ends with the session: $type', async (end) => {
    const { dispatch, getState } = start({ login: { accessToken: 'token' } });
    await linkTo('conversation');
    await act(async () => dispatch(end));
    expect(told()).toEqual([expect.stringContaining('Please log into your')]);
    expect(getState().deeplink.path).toBeNull();
  });
});

test('after a cancelled sign-in, the link is kept for the next try', async () => {
  standAt('welcome');
  const { dispatch, getState, run } = start(signedOut);
  await linkTo('conversation', { channelId: 'ep1' });
  await act(async () => void run(logout, { reason: 'Sign-in cancelled' }));
  expect(told()).toEqual([]);
  expect(getState().deeplink.path).toBe('conversation');
  dispatch(LoginTypes.loginSuccess({ accessToken: 'token', refreshToken: null, idToken: null, tokenExpiration: 9e15 }));
  await act(async () => dispatch(LoginTypes.sessionEnded()));
  expect(told()).toEqual([expect.stringContaining('Please log into your')]);
});

test("links don't open while the app is locked, but when it is unlocked", async () => {
  standAt('tabbar', 'applock');
  const { run } = start();
  await linkTo('conversation');
  act(unlock);
  expect(openScreens()).toEqual(['tabbar']);
  await act(() => run(followWaitingLink));
  expect(openScreens()).toEqual(['tabbar', 'conversation']);
});

test.each([
  ['while one is shown', 'mandatoryMFAScreen'],
  ['at an earlier gate', 'newProfile'],
  ['before the app knows that one comes', 'publicComputer', false],
])("links don't lead past the gates, %s", async (_, gate, mfaRequired = true) => {
  standAt(gate);
  start({ ...signedIn, patient: { profile: { mfaRequired }, userInfo: { email_verified: true } } });
  await linkTo('tabbar');
  expect(openScreens()).toEqual([gate]);
});

test('a sign-in link ends the session first, and its second action waits until the gates are passed', async () => {
  const { actions, getState } = start();
  await linkTo('action/login', { connection: 'acme', second_action: 'conversation' });
  expect(getState().login.accessToken).toBeNull();
  expect(actions).not.toContainEqual(LoginTypes.loginRequestWithConnection('acme'));
  await wait(350);
  expect(actions).toContainEqual(LoginTypes.loginRequestWithConnection('acme'));
  expect(getState().deeplink.props.second_action).toBe('conversation');
});

test('a sign-in link keeps its destination if the member closes the question before it', async () => {
  jest.replaceProperty(device, 'platform', 'web');
  // Closing it gives no answer.
  jest.spyOn(alerts, 'alert').mockReturnValue();
  const { actions, getState } = start(signedOut);
  await linkTo('action/login', { connection: 'acme', second_action: 'conversation' });
  await wait(350);
  expect(actions).not.toContainEqual(LoginTypes.loginRequestWithConnection('acme'));
  expect(getState().deeplink.props.second_action).toBe('conversation');
});

test('a sign-in link that leads to another one signs in only once', async () => {
  const { getState } = start(signedOut);
  await linkTo('action/login', { connection: 'acme', second_action: 'action/login' });
  await wait(350);
  expect(getState().deeplink.path).toBeNull();
});

test('a code enrols a signed-in member, and fills in the sign-up form for others', async () => {
  start();
  await linkTo('signupEnrolmentCode', { code: 'ABC' });
  expect(enrolWithEnrolmentCodeDeeplink).toHaveBeenCalledWith('ABC');
  start(signedOut);
  await linkTo('signupEnrolmentCode', { code: 'DEF' });
  expect(screen()).toMatchObject({ name: 'signupEnrolmentCode', params: { code: 'DEF' } });
});

const change = {
  new_email: 'new@a.example',
  old_email: 'old@a.example',
  token: 't',
  expiration_date: '2999-01-01T00:00:00Z',
};

test.each([
  ['whole', change, 'verifyNewEmail', undefined],
  ['too old', { ...change, expiration_date: '2020-01-01T00:00:00Z' }, 'verifyNewEmailResult', 'tokenExpired'],
  ['with an unreadable date', { ...change, expiration_date: 'soon' }, 'verifyNewEmailResult', 'tokenInvalid'],
  ['without the old address', { ...change, old_email: undefined }, 'verifyNewEmailResult', 'tokenInvalid'],
  ['no record', 'x', 'verifyNewEmailResult', 'tokenInvalid'],
])('a link for a new address whose token is %s', async (_, content, name, errorType) => {
  const { getState } = start(signedOut);
  await linkTo('verifyemail', { token: btoa(JSON.stringify(content)) });
  expect(screen()).toMatchObject({ name, ...(errorType && { params: { errorType } }) });
  // An error is shown once. The form may have to open again after the gates.
  expect(getState().deeplink.path).toBe(errorType ? null : 'verifyemail');
});

test('an unlock does not open a link again that is kept for after the gates', async () => {
  const { run } = start();
  await linkTo('verifyemail', { token: btoa(JSON.stringify(change)) });
  standAt('tabbar');
  expect(await run(followWaitingLink)).toBe(false);
  expect(openScreens()).toEqual(['tabbar']);
});

test.each([
  ['OLD@a.example', 'verifyNewEmail', change],
  ['somebody@else.example', 'verifyNewEmailResult', {}],
])('the link for a member with the address %s opens %s', async (email, name, kept) => {
  const { getState } = start({ login: { accessToken: 'token' }, patient: { profile: { email } } });
  await linkTo('verifyemail', { token: btoa(JSON.stringify(change)) });
  expect(screen()?.name).toBe(name);
  expect(getState().patient.changeEmailToken).toEqual(kept);
});
