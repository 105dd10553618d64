/** @jest-environment-options {"customExportConditions": ["node"]} */
import { ActiveMinutesTypes } from '../App/Activity/state/actions';
import { selectActiveMinutes } from '../App/Activity/state/activeMinutes';
import { featuresActions } from '../App/Core/state/features';
import { type RunningSandbox, startSandbox } from './server';
import { dice, travel } from './stormyNetwork';
import { startApp } from './testingApp';
import { activityOf, weekOf } from './world/activity';
import { mondayOf, today } from './world/days';

jest.mock('../App/Session/routines/presence', () => ({
  ...jest.requireActual('../App/Session/routines/presence'),
  *gotoForeground() {},
  *setIsConnected() {},
}));

const MAYA = '7001';
const LAKE = 'around-the-lake';

let server: RunningSandbox;
beforeAll(async () => {
  server = await startSandbox();
});
afterAll(() => server.close());
afterEach(() => jest.useRealTimers());

async function open(seed: number, now = new Date(2030, 4, 2, 15)) {
  jest.useFakeTimers({ now, doNotFake: ['nextTick', 'setImmediate', 'queueMicrotask'] });
  server.sandbox.reset();
  const { world } = server.sandbox;
  const network = travel(server, 'u-member-7001', dice(seed + 1000));
  const app = startApp(world);
  app.beginSession(MAYA);
  const held = activityOf(world.activity, MAYA);
  return { ...app, held, network, shown: () => selectActiveMinutes(app.getState()) };
}

test.each([1, 2, 3, 4, 5, 6])(
  'with a poor connection, joining and leaving end in the service’s state (%d)',
  async (seed) => {
    const { dispatch, held, network, shown } = await open(seed);
    const { upTo } = dice(seed);
    dispatch(ActiveMinutesTypes.getSingleChallenge(LAKE));
    await network.pass(2000);

    network.isStormy = true;
    for (let press = 0; press < 6; press += 1) {
      const { selectedChallenge, joinChallenge, leaveChallenge } = shown();
      // Presses the button that the screen shows at this moment.
      if (selectedChallenge.retry) dispatch(ActiveMinutesTypes.getSingleChallenge(LAKE));
      else if (selectedChallenge.challenge?.joined_at) dispatch(ActiveMinutesTypes.leaveChallenge(LAKE));
      else if (selectedChallenge.challenge && !joinChallenge.loading && !leaveChallenge.loading) {
        dispatch(ActiveMinutesTypes.joinChallenge(LAKE));
      }
      await network.pass(upTo(20_000));
    }
    network.isStormy = false;
    await network.pass(90_000);
    if (shown().selectedChallenge.retry) dispatch(ActiveMinutesTypes.getSingleChallenge(LAKE));
    if (shown().challenges.retry) dispatch(ActiveMinutesTypes.getChallenges());
    await network.pass(2000);

    const isJoined = held.joined.has(LAKE);
    const { selectedChallenge, challenges, joinChallenge, leaveChallenge } = shown();
    expect(Boolean(selectedChallenge.challenge?.joined_at)).toBe(isJoined);
    expect(challenges.joined?.some(({ id }) => id === LAKE)).toBe(isJoined);
    expect([joinChallenge.loading, leaveChallenge.loading]).toEqual([false, false]);
  },
);

test('after a lost answer, the app finds out later whether the member has joined', async () => {
  const { dispatch, network, shown } = await open(1);
  dispatch(ActiveMinutesTypes.getSingleChallenge(LAKE));
  await network.pass(1000);
  const path = `/ca/active-minutes/v1/challenges/${LAKE}`;
  server.sandbox.faults.add({ path: `${path}/participation`, drop: 'after', times: 1 });
  server.sandbox.faults.add({ path, status: 500, times: 1 });
  dispatch(ActiveMinutesTypes.joinChallenge(LAKE));
  await network.pass(1000);
  expect([shown().joinChallenge.retry, shown().selectedChallenge.challenge?.joined_at]).toEqual([true, undefined]);
  await network.pass(10_000);
  expect(shown().selectedChallenge.challenge?.joined_at).toBeTruthy();
});

test('a deleted challenge is not requested repeatedly', async () => {
  const { dispatch, network, shown } = await open(1);
  dispatch(ActiveMinutesTypes.getSingleChallenge('withdrawn'));
  dispatch(ActiveMinutesTypes.joinChallenge('withdrawn'));
  await network.pass(10_000);
  expect(shown().joinChallenge.retry).toBe(true);
  const asked = jest.mocked(fetch).mock.calls.length;
  await network.pass(90_000);
  expect(jest.mocked(fetch).mock.calls.length).toBe(asked);
});

test('when the flag changes to the older version, requests of this one stop', async () => {
  const { dispatch, network, shown } = await open(1);
  dispatch(ActiveMinutesTypes.getSingleChallenge(LAKE));
  await network.pass(1000);
  dispatch(ActiveMinutesTypes.joinChallenge(LAKE));
  dispatch(ActiveMinutesTypes.removeConnection('FITBIT', 1));
  const asked = jest.mocked(fetch).mock.calls.length;
  dispatch(featuresActions.setFeatures({ terraDrivenWellness: false }));
  await network.pass(60_000);
  expect(jest.mocked(fetch).mock.calls.length).toBe(asked);
  const { joinChallenge, removeConnection } = shown();
  expect([joinChallenge.loading, removeConnection.processing]).toEqual([false, false]);
});

const targetOf = (held: ReturnType<typeof activityOf>) => weekOf(held, mondayOf(today())).target;

test('after quick changes of the target, the last one is saved even if the first request is slow', async () => {
  const { dispatch, held, network, shown } = await open(1);
  server.sandbox.faults.add({ method: 'POST', path: '/ca/active-minutes/target', delayMs: 300, times: 1 });
  for (const target of [200, 250, 300]) {
    dispatch(ActiveMinutesTypes.updateWeeklyTarget(target));
    await network.pass(10, 10);
  }
  await network.pass(3000);
  expect([targetOf(held), shown().activeMinutes.data?.weekly_goal]).toEqual([300, 300]);
  expect(shown().updateWeeklyTarget).toEqual({ loading: false, retry: false, updated: true });
});

test('a target counts as saved when only the answer was lost', async () => {
  const { dispatch, held, network, shown } = await open(1);
  server.sandbox.faults.add({ method: 'POST', path: '/ca/active-minutes/target', drop: 'after', times: 1 });
  dispatch(ActiveMinutesTypes.updateWeeklyTarget(240));
  await network.pass(3000);
  expect([targetOf(held), shown().updateWeeklyTarget.updated]).toEqual([240, true]);
});

test.each(['decline_prompt', 'postpone_prompt'] as const)(
  'the app shows an error when the service refuses the answer to a suggested target: %s',
  async (answer) => {
    const { dispatch, held, network, shown } = await open(1);
    server.sandbox.faults.add({ method: 'POST', path: '/ca/active-minutes/target', status: 500, times: 1 });
    dispatch(ActiveMinutesTypes.updateWeeklyTarget(targetOf(held), answer));
    await network.pass(3000);
    expect(shown().updateWeeklyTarget.retry).toBe(true);
  },
);

test('when a week ends during its request, the app requests the new week', async () => {
  const { dispatch, network, shown } = await open(1, new Date(2030, 4, 5, 23, 59, 59, 500));
  dispatch(ActiveMinutesTypes.getActiveMinutes());
  await network.pass(2000);
  expect(shown().activeMinutes.data?.days?.map(({ date }) => date)).toEqual(['2030-05-06']);
});
