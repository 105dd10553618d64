import { act } from 'react';
import { simulatedPhone } from '../Platform/simulatedPhone';
import { showScreen, testId } from '../Store/testingScreens';
import { ActiveMinutes } from './ActiveMinutes';
import { HistoricalWeeklySummary } from './history/HistoricalWeeklySummary';
import { ActiveMinutesTypes } from './state/actions';
import type { TrackerConnection, WeeklyActiveMinutes } from './state/records';
import { HealthTrackerSettingsScreen } from './trackerSettings/HealthTrackerSettingsScreen';
import { filterLatestConnections } from './trackers';

jest.mock('@react-navigation/native', () => ({
  ...jest.requireActual('@react-navigation/native'),
  useIsFocused: () => true,
}));
afterEach(() => jest.useRealTimers());

declare const setTimeZone: (timeZone: string) => void;

const MONDAY = '2030-04-29T12:00';
const TUESDAY = '2030-04-30T12:00';

/** Opens the widget at this moment, with this week's data. */
async function openWidget(now: string, week: WeeklyActiveMinutes, trackers: Partial<TrackerConnection>[] = []) {
  jest.useFakeTimers({ now: new Date(now), doNotFake: ['nextTick', 'queueMicrotask', 'setImmediate'] });
  const screen = await showScreen(<ActiveMinutes />);
  await screen.dispatch(ActiveMinutesTypes.getActiveMinutesSuccess({ weekly_goal: 150, ...week }));
  await screen.dispatch(
    ActiveMinutesTypes.getConnectedTrackersSuccess(
      trackers.map((tracker, id) => ({ id, provider: 'FITBIT', status: 'connected', ...tracker })),
      [],
    ),
  );
  const sent = (type: string) => screen.actions.filter((action) => action.type === type).length;
  const banner = () => document.querySelector('[data-testid$=_BANNER]')?.getAttribute('data-testid');
  return { ...screen, sent, banner, pass: (ms: number) => act(() => jest.advanceTimersByTimeAsync(ms)) };
}

const before = (now: string, seconds: number) => new Date(Date.parse(now) - 1000 * seconds).toISOString();
const some = { weekly_progress: { minutes: 20 }, days: [] };
const old = { created_at: '2030-01-01T00:00:00Z' };

test.each<[string, string, WeeklyActiveMinutes, Partial<TrackerConnection>[], string | undefined]>([
  ['no tracker', TUESDAY, {}, [], 'NO_TRACKERS'],
  ['a new tracker', TUESDAY, {}, [old, { created_at: before(TUESDAY, 30) }], 'SYNCING'],
  ['nothing since yesterday', TUESDAY, {}, [old, { status: 'broken' }], 'NO_DATA'],
  ['nothing yet on a Monday', MONDAY, {}, [old], undefined],
  ['a tracker that has lost its connection', TUESDAY, some, [old, { status: 'disconnected' }], 'BROKEN_TRACKER'],
  ['no problem', TUESDAY, some, [old], undefined],
])("the week's message about trackers: %s", async (_, now, week, trackers, status) => {
  const { banner } = await openWidget(now, week, trackers);
  expect(banner()).toBe(status && `${status}_BANNER`);
});

test('the week is loaded again when a new tracker has had time to send its data', async () => {
  const { banner, pass, sent } = await openWidget(TUESDAY, some, [
    { created_at: before(TUESDAY, 80) },
    { created_at: before(TUESDAY, 10) },
  ]);
  const asked = sent('GET_ACTIVE_MINUTES');
  await pass(79_000);
  expect([banner(), sent('GET_ACTIVE_MINUTES')]).toEqual(['SYNCING_BANNER', asked]);
  await pass(2000);
  expect([banner(), sent('GET_ACTIVE_MINUTES')]).toEqual([undefined, asked + 1]);
});

test('a reached goal is celebrated only once, even if the service fails to store that', async () => {
  const reached = { weekly_progress: { minutes: 150, percentage: 100 }, confetti_already_shown: false };
  const { dispatch, sent, page, pass } = await openWidget(TUESDAY, reached, [old]);
  expect(page.textContent).toContain('Awesome effort!');
  await pass(1500);
  await dispatch(ActiveMinutesTypes.setConfettiShownFailure());
  await dispatch(ActiveMinutesTypes.getActiveMinutesSuccess({ ...reached }));
  expect(sent('SET_CONFETTI_SHOWN')).toBe(1);
});

test("a suggested target is offered again if the answer wasn't saved, but not if it was closed", async () => {
  const { dispatch, find, pass } = await openWidget(TUESDAY, { ...some, suggested_weekly_goal: 180 }, [old]);
  const press = (name: string) => act(async () => find(`[role=button][aria-label="${name}"]`).click());
  const offer = () => document.querySelector(testId('newTargetPromptModal'))?.textContent ?? '';
  for (const name of ['Accept new target', 'Keep current target']) {
    await press(name);
    await pass(1000);
    expect(offer()).toBe('');
    await dispatch(ActiveMinutesTypes.updateWeeklyTargetFailure());
    expect(offer()).toContain('180 minutes per week');
  }
  await press('Close');
  await dispatch(ActiveMinutesTypes.updateWeeklyTargetFailure());
  await pass(1000);
  expect(offer()).toBe('');
});

test('missing figures are not shown as zeros', async () => {
  const { page, dispatch } = await openWidget(TUESDAY, { weekly_goal: undefined, days: [] }, [old]);
  expect(page.textContent).not.toMatch(/\d/);
  await dispatch(ActiveMinutesTypes.getActiveMinutesSuccess({ weekly_goal: 0, weekly_progress: { minutes: 0 } }));
  expect(page.querySelector(testId('progress'))?.textContent).toContain('0 / 0');
});

describe('after Sunday midnight the widget shows the new week', () => {
  const home = process.env.TZ;
  afterAll(() => setTimeZone(home ?? 'UTC'));

  const expectNextWeek = async (sunday: string, wait: (pass: (ms: number) => Promise<unknown>) => Promise<unknown>) => {
    const { sent, pass } = await openWidget(`${sunday}T23:59:50`, some, [old]);
    const asked = sent('GET_ACTIVE_MINUTES');
    await wait(pass);
    expect(sent('GET_ACTIVE_MINUTES')).toBe(asked + 1);
    expect(document.querySelector(testId('dot'))?.parentElement?.textContent).toBe('M');
  };

  test.each([
    ['in spring, when the day has 23 hours', '2030-03-10', 'America/Toronto'],
    ['in autumn, when the day has 25 hours', '2030-11-03', 'America/Toronto'],
    ['in another time zone', '2030-05-05', 'Pacific/Auckland'],
  ])('%s', async (_, sunday, zone) => {
    setTimeZone(zone);
    await expectNextWeek(sunday, (pass) => pass(12_000));
  });

  test('if the phone was asleep at midnight', () =>
    expectNextWeek('2030-05-05', async () => {
      jest.setSystemTime(new Date('2030-05-06T09:00'));
      await act(async () => {
        simulatedPhone.goToBackground();
        simulatedPhone.comeBack();
      });
    }));
});

test.each([
  [
    'with a target of 0',
    { weekly_goal: 0, weekly_progress: { minutes: 0 }, activities: [] },
    '0\u00a0min0\u00a0minThere is no data for this week',
  ],
  ['with only its activities known', { activities: [{ activity: 'yoga', minutes: 5 }] }, 'Yoga5\u00a0min'],
  [
    'with an activity that has no name in the app',
    { weekly_goal: 150, weekly_progress: { minutes: 60 }, activities: [{ activity: 'constructor', minutes: 60 }] },
    '60\u00a0min150\u00a0minOther60\u00a0min',
  ],
  [
    'that begins in one month and ends in the next',
    { start: '2030-05-27', end: '2030-06-02', weekly_goal: 10, activities: [] },
    '27 MAY\u00a0-\u00a02 JUN10\u00a0minThere is no data for this week',
  ],
])('a week %s', async (_, week, text) => {
  const { page } = await showScreen(<HistoricalWeeklySummary {...week} />);
  expect(page.textContent?.replaceAll(' min', '\u00a0min')).toBe(text);
});

const settingsWith = async (params: Record<string, unknown>, known = {}) => {
  const navigation = { setParams: jest.fn() };
  const screen = (
    <HealthTrackerSettingsScreen navigation={navigation as never} route={{ key: 'k', name: 'n', params } as never} />
  );
  return { navigation, ...(await showScreen(screen, { activeMinutes: known as never })) };
};
const connected = (provider: string, status = 'connected') => ({ id: 1, provider, status });

test("trackers that don't count steps can't be connected for a challenge about steps", async () => {
  const { page } = await settingsWith(
    { requestedActivity: 'steps' },
    { connectedTrackers: { data: [connected('STRAVA'), connected('FITBIT', 'broken')] } },
  );
  const rows = Array.from(page.querySelectorAll(testId('tracker')), ({ textContent }) => textContent);
  expect(rows).toEqual([
    'StravaNot compatible',
    'FitbitReconnectThis tracker needs to be reconnected',
    'Apple HealthConnect',
    'GarminConnect',
    'Samsung HealthRequest',
    'WithingsRequest',
  ]);
});

test('while a tracker is being removed, no other can be changed, and afterwards it can be connected at once', async () => {
  const { isDisabled, find, dispatch } = await settingsWith(
    {},
    {
      connectedTrackers: { data: [connected('FITBIT')] },
      removeConnection: { processing: true, provider: 'FITBIT' },
    },
  );
  find(testId('FITBIT-modifying'));
  expect(isDisabled(testId('trackerCta_GARMIN'))).toBe(true);
  await dispatch(ActiveMinutesTypes.removeConnectionSuccess());
  expect(find(testId('trackerCta_FITBIT')).textContent).toBe('Connect');
});

test('the result of a connection is read from the link and shown only once', async () => {
  const { navigation, actions } = await settingsWith({ success: 'true', provider: 'FITBIT' });
  expect(navigation.setParams).toHaveBeenCalledWith({ success: undefined, error: undefined, provider: undefined });
  expect(actions.filter(({ type }) => type === 'GET_CONNECTED_TRACKERS')).toHaveLength(2);
});

test('of several connections with the same maker, the app uses the one that sent data last', () => {
  const first = { id: 1, provider: 'FITBIT', last_synced_at: '2024-05-01T10:00:00Z' };
  const second = { id: 2, provider: 'FITBIT', last_synced_at: '2024-05-02T08:00:00Z' };
  const never = { id: 3, provider: 'GARMIN' };
  const later = { ...second, id: 4, provider: 'GARMIN' };
  expect(filterLatestConnections([first, never, second, later]).map(({ id }) => id)).toEqual([2, 3]);
  expect(filterLatestConnections([second, first]).map(({ id }) => id)).toEqual([2]);
});
