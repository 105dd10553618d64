/** @jest-environment-options {"customExportConditions": ["node"]} */
import {
  selectMyChallenges,
  selectNewChallenges,
  selectSelectedChallenge,
  selectSelectedTeam,
  selectTrackers,
} from '../App/Activity/state/older/wellnessCenter';
import { WellnessCenterTypes as Types } from '../App/Activity/state/older/wellnessCenterActions';
import { featuresActions } from '../App/Core/state/features';
import { type RunningSandbox, startSandbox } from './server';
import { dice, travel } from './stormyNetwork';
import { startApp } from './testingApp';
import { wellnessOf } from './world/wellness';

jest.mock('../App/Session/routines/presence', () => ({
  ...jest.requireActual('../App/Session/routines/presence'),
  *gotoForeground() {},
  *setIsConnected() {},
}));

const MAYA = '7001';
/** BICYCLE is for individuals, STAIRS for teams. */
const [BICYCLE, STAIRS] = [15, 14];

let server: RunningSandbox;
beforeAll(async () => {
  server = await startSandbox();
});
afterAll(() => server.close());
afterEach(() => jest.useRealTimers());

async function open(seed: number) {
  jest.useFakeTimers({
    now: new Date(2030, 4, 2, 15),
    doNotFake: ['nextTick', 'setImmediate', 'queueMicrotask'],
  });
  server.sandbox.reset();
  const { world } = server.sandbox;
  const network = travel(server, 'u-member-7001', dice(seed + 1000));
  const app = startApp(world);
  app.dispatch(featuresActions.setFeatures({ terraDrivenWellness: false }));
  app.beginSession(MAYA);
  const held = wellnessOf(world.wellness, MAYA);
  const show = async (id: number) => {
    app.dispatch(Types.getChallenge(id));
    await network.pass(2000);
    app.dispatch(Types.getLeaderboard(id));
    await network.pass(2000);
  };
  return { ...app, held, network, show, selected: () => selectSelectedChallenge(app.getState()) };
}

test.each([1, 2, 3, 4, 5, 6])(
  'with a poor connection, button, leaderboard and lists end in the service’s state (%d)',
  async (seed) => {
    const { dispatch, getState, held, network, show, selected } = await open(seed);
    const { upTo } = dice(seed);
    const id = seed % 2 ? BICYCLE : STAIRS;
    await show(id);

    network.isStormy = true;
    for (let press = 0; press < 6; press += 1) {
      const { challenge, loading, joining, retry, inChallenge } = selected();
      // Presses the button that the screen shows at this moment.
      if (retry && !challenge.id) dispatch(Types.getChallenge(id));
      else if (challenge.id && !loading && inChallenge) dispatch(Types.leaveSelectedChallenge());
      else if (challenge.id && !loading && !joining) {
        dispatch(id === STAIRS ? Types.joinTeamChallenge(id, 2) : Types.joinIndividualChallenge(id));
      }
      await network.pass(upTo(20_000));
    }
    network.isStormy = false;
    await network.pass(90_000);
    if (selected().retry) dispatch(Types.getChallenge(id));
    if (selected().retryLeaderboard) dispatch(Types.getLeaderboard(id));
    if (selectMyChallenges(getState()).retry) dispatch(Types.getMyChallenges());
    if (selectNewChallenges(getState()).retry) dispatch(Types.getNewChallenges());
    await network.pass(3000);

    const isJoined = held.joined.has(id);
    const { inChallenge, joining, leaving, loading, activeLeaderboardItem } = selected();
    expect({ inChallenge, joining, leaving, loading }).toEqual({
      inChallenge: isJoined,
      joining: false,
      leaving: false,
      loading: false,
    });
    expect(Boolean(activeLeaderboardItem.user)).toBe(isJoined);
    expect(selectMyChallenges(getState()).data?.some((one) => one.id === id)).toBe(isJoined);
    expect(selectNewChallenges(getState()).data?.some((one) => one.id === id)).toBe(!isJoined);
  },
);

test('joining a challenge doesn’t change the next one that the member opens', async () => {
  const { dispatch, held, network, show, selected } = await open(1);
  await show(BICYCLE);
  const path = `/ca/wellness/api/user/v4/challenges/${BICYCLE}/participants/me`;
  server.sandbox.faults.add({ method: 'POST', path, delayMs: 300, times: 1 });
  dispatch(Types.joinIndividualChallenge(BICYCLE));
  dispatch(Types.resetChallenge());
  await show(STAIRS);
  await network.pass(3000);
  expect(held.joined.has(BICYCLE)).toBe(true);
  expect(selected()).toMatchObject({ challenge: { id: STAIRS }, inChallenge: false, joining: false, retry: false });
});

test('a member with a low rank sees the best participants and their own neighbours', async () => {
  const { dispatch, getState, network, show, selected } = await open(1);
  await show(12);
  const { participants, additionalParticipants, activeLeaderboardItem } = selected();
  const isOwn = ({ user }: { user: { id: string | number } }) => user.id === activeLeaderboardItem.user;
  expect([participants.length, additionalParticipants.length, additionalParticipants.findIndex(isOwn)]).toEqual([
    50, 7, 3,
  ]);

  await show(STAIRS);
  expect(selected().participants).toMatchObject([{ rank: 1 }, { rank: 2 }, { rank: 3 }]);
  dispatch(Types.getTeamParticipants(STAIRS, 2));
  await network.pass(2000);
  expect(selectSelectedTeam(getState())).toMatchObject({ loading: false, participants: { length: 40 } });
});

test('when the flag changes to the current version, requests of this one stop', async () => {
  const { dispatch, getState, network, show, selected } = await open(1);
  await show(BICYCLE);
  dispatch(Types.joinIndividualChallenge(BICYCLE));
  dispatch(Types.getTrackers());
  const asked = jest.mocked(fetch).mock.calls.length;
  dispatch(featuresActions.setFeatures({ terraDrivenWellness: true }));
  await network.pass(60_000);
  expect(jest.mocked(fetch).mock.calls.length).toBe(asked);
  expect([selected().joining, selectTrackers(getState()).modifying]).toEqual([false, []]);
});

test('connecting two trackers at the same time reports both, and a lost answer is recovered', async () => {
  const { dispatch, getState, network } = await open(1);
  const heard: string[] = [];
  const listen = (name: string) => (id: string | null, error?: unknown) =>
    void heard.push(`${name} ${id && !error ? 'connected' : 'failed'}`);
  dispatch(Types.connectTracker('strava', undefined, listen('strava')));
  dispatch(Types.connectTracker('garmin', undefined, listen('garmin')));
  await network.pass(2000);
  expect(heard.sort()).toEqual(['garmin connected', 'strava connected']);

  const mine = '/ca/wellness/api/user/v4/my/trackers';
  server.sandbox.faults.add({ method: 'DELETE', path: `${mine}/garmin`, drop: 'after', times: 1 });
  server.sandbox.faults.add({ method: 'POST', path: `${mine}/apple_healthkit`, drop: 'after', times: 1 });
  dispatch(Types.disconnectTracker('garmin', (error) => void heard.push(`garmin ${error ? 'stays' : 'gone'}`)));
  await network.pass(2000);
  dispatch(Types.connectTracker('apple_healthkit', 'this-phone', listen('phone')));
  await network.pass(2000);
  expect(heard.slice(2)).toEqual(['garmin gone', 'phone connected']);
  const { user, supported, comingSoon } = selectTrackers(getState()).trackers;
  const names = (list: readonly { tracker_name: string }[]) => list.map(({ tracker_name }) => tracker_name);
  expect([names(user), names(supported), names(comingSoon)]).toEqual([
    ['fitbit', 'strava', 'apple_healthkit'],
    ['garmin'],
    ['samsung_health', 'google_fit', 'withings', 'phone_tracker'],
  ]);
});
