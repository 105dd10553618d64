import { AppSessionTypes } from '../../Core/state/appSession';
import { LoggerTypes } from '../../Core/state/logger';
import { errors } from '../../Platform/errors';
import { whileSignedIn } from '../../Session/routines/sessionScope';
import { LoginTypes } from '../../Session/state/login';
import { latest } from '../../Store/bindings';
import { playServices, startSession } from '../../Store/testing';
import { PatientHistoryTypes } from '../state/actions';
import { fetchChannels } from './fetching';
import { mattermostLongPoll, mattermostStart } from './live';
import { instances, MattermostSocket } from './socket';

test('the chat is only live while the member uses the app, and stops after signing out', async () => {
  jest.useFakeTimers();
  playServices(() => ({ body: { order: [], posts: {} } }));
  Object.assign(globalThis, {
    WebSocket: class {
      close() {}
    },
  });
  // The connection came back while the app was in the background.
  const { run, dispatch } = startSession({ login: { accessToken: 'token' }, appSession: { isActive: false } });
  const chat = run(mattermostStart);
  const socketsAfter = async (milliseconds: number) => {
    await jest.advanceTimersByTimeAsync(milliseconds);
    return instances.size;
  };
  expect(await socketsAfter(9000)).toBe(1);
  expect(await socketsAfter(1000)).toBe(0);

  dispatch(AppSessionTypes.setAppForegrounded());
  expect(await socketsAfter(60_000)).toBe(1);
  dispatch(AppSessionTypes.setAppBackgrounded());
  expect(await socketsAfter(9000)).toBe(1);
  dispatch(AppSessionTypes.setAppForegrounded());
  expect(await socketsAfter(60_000)).toBe(1);

  dispatch(LoginTypes.logout());
  await chat;
  expect(instances.size).toBe(0);
  expect(jest.getTimerCount()).toBe(0);
  jest.useRealTimers();
});

test('without the socket’s loop, the other one still fetches messages', async () => {
  jest.useFakeTimers();
  const report = jest.spyOn(errors, 'captureException').mockReturnValue();
  jest.spyOn(MattermostSocket, 'create').mockImplementationOnce(() => {
    throw new Error('No socket');
  });
  const { run, actions } = startSession({ login: { accessToken: 'token' } });
  run(mattermostStart);
  await jest.advanceTimersByTimeAsync(150_000);
  jest.useRealTimers();
  expect(report).toHaveBeenCalledTimes(1);
  const failure = LoggerTypes.error(expect.stringMatching(/^mattermostWebsocket Saga Error: .*No socket/));
  expect(actions).toContainEqual(failure);
  expect(actions).toContainEqual(PatientHistoryTypes.fetchChannelsRequest());
});

test.each([
  ['the list of conversations', '/channels', 0, 5],
  ['the messages of a conversation', '/ep1/posts', 0, 5],
  ['the list of conversations, on a slow connection,', '/channels', 5, 25],
])('the inbox is soon complete when %s could not be fetched', async (_, failing, secondsEach, secondsInAll) => {
  jest.useFakeTimers();
  let hasFailed = false;
  const at = Date.parse('2030-01-01T00:00:00Z');
  const post = {
    id: 'p1',
    channel_id: 'ep1',
    user_id: 'u-nurse',
    create_at: at,
    update_at: at,
    message: 'Hi',
    type: '',
  };
  playServices(async (line) => {
    await new Promise((resolve) => setTimeout(resolve, secondsEach * 1000));
    if (line.endsWith(failing) && !hasFailed) {
      hasFailed = true;
      return { status: 503 };
    }
    if (line.endsWith('/posts')) return { body: { order: ['p1'], posts: { p1: post } } };
    if (line.endsWith('/channels')) return { body: [{ id: 'ep1', total_msg_count: 1, update_at: at }] };
    if (line.endsWith('/members')) return { body: [] };
    return { body: { items: [{ id: 'ep1', created_at: '2030-01-01T00:00:00Z', state: 'in_progress' }] } };
  });
  const { run, dispatch, getState } = startSession({
    login: { accessToken: 'token', messagingTeamId: 't1' },
    patient: { profile: { id: '7001' } },
    appSession: { isConnected: true },
  });
  run(latest(PatientHistoryTypes.fetchChannelsRequest, fetchChannels));
  const poll = run(whileSignedIn, mattermostLongPoll);
  dispatch(PatientHistoryTypes.fetchChannelsRequest(true));
  await jest.advanceTimersByTimeAsync(secondsInAll * 1000);
  expect(hasFailed).toBe(true);
  expect(getState().history.channels.ep1?.order).toEqual(['p1']);
  dispatch(LoginTypes.logout());
  await poll;
  jest.useRealTimers();
});

test('during an outage, the inbox sends fewer and fewer requests', async () => {
  jest.useFakeTimers();
  const requests = playServices(() => ({ status: 503 }));
  const { run, dispatch } = startSession({
    login: { accessToken: 'token', messagingTeamId: 't1' },
    patient: { profile: { id: '7001' } },
    appSession: { isConnected: true },
  });
  run(latest(PatientHistoryTypes.fetchChannelsRequest, fetchChannels));
  const poll = run(whileSignedIn, mattermostLongPoll);
  dispatch(PatientHistoryTypes.fetchChannelsRequest(true));
  const askedWithin = async (seconds: number) => {
    const before = requests.length;
    await jest.advanceTimersByTimeAsync(seconds * 1000);
    return requests.slice(before).filter(({ line }) => line.endsWith('/channels')).length;
  };
  expect(await askedWithin(5)).toBe(2);
  expect(await askedWithin(120)).toBeLessThan(6);
  expect(await askedWithin(600)).toBeLessThan(8);
  dispatch(LoginTypes.logout());
  await poll;
  jest.useRealTimers();
});
