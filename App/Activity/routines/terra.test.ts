import { terra } from '../../Platform/terra';
import { playServices, startSession } from '../../Store/testing';
import { ActiveMinutesTypes } from '../state/actions';
import { checkAppleHealthDisconnectedStatus } from './terra';
import { requestNewConnection } from './trackers';

afterEach(() => jest.restoreAllMocks());

const token = { data: { token: 't' } };

test.each([
  ['is made', token, { success: true }, { connectionCreated: true }, false],
  [
    'gets no token',
    { data: { status: 'expired' } },
    { success: true },
    { error: expect.stringContaining('expired') },
    true,
  ],
  ['is refused by the phone', token, { success: false, error: 'no' }, { error: expect.stringContaining('no') }, true],
])('a connection to Apple Health that %s is reported correctly', async (_, answer, outcome, expected, isStillLost) => {
  playServices(() => ({ body: answer }));
  jest.spyOn(terra, 'initConnection').mockResolvedValue(outcome);
  const app = { showAppleWatchDisconnectedModal: true };
  const { run, actions, getState } = startSession({ login: { accessToken: 'token' }, app });
  await run(requestNewConnection, ActiveMinutesTypes.requestNewConnection('APPLE'));
  expect(actions.at(-1)).toMatchObject(expected);
  expect(getState().app.showAppleWatchDisconnectedModal).toBe(isStillLost);
});

test('the last thirty days are sent after connecting only if the flag is set', async () => {
  playServices(() => ({ body: token }));
  jest.spyOn(terra, 'initConnection').mockResolvedValue({ success: true });
  const asked = jest.spyOn(terra, 'getDaily');
  for (const appleHealthClientSideBackfill of [false, true]) {
    const { run } = startSession({ login: { accessToken: 'token' }, features: { appleHealthClientSideBackfill } });
    await run(requestNewConnection, ActiveMinutesTypes.requestNewConnection('APPLE'));
  }
  expect(asked.mock.calls.map(([start, end]) => Math.round((end.getTime() - start.getTime()) / 86_400_000))).toEqual([
    30,
  ]);
});

test.each([
  ['has a connection', 'user', 'user', 'APPLE', false],
  ['has no connection, and neither has the service', null, null, 'FITBIT', false],
  ['has lost the connection that the service still lists', null, null, 'APPLE', true],
  ['makes a connection while the list loads', null, 'user', 'APPLE', false],
])('a phone that %s', async (_, before, after, provider, isLost) => {
  const getUserId = jest.spyOn(terra, 'getUserId').mockResolvedValueOnce({ userId: before });
  getUserId.mockResolvedValue({ userId: after });
  const { run, dispatch, getState } = startSession({ login: { accessToken: 'token' } });
  const done = run(checkAppleHealthDisconnectedStatus);
  await Promise.resolve();
  await Promise.resolve();
  dispatch(ActiveMinutesTypes.getConnectedTrackersSuccess([{ id: 1, provider }], []));
  await done;
  expect(getState().app.showAppleWatchDisconnectedModal).toBe(isLost);
});
