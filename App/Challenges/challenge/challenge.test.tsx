import { act } from 'react';
import { joinChallenge } from '../../Activity/routines/challenges';
import { ActiveMinutesTypes } from '../../Activity/state/actions';
import { AppSessionTypes } from '../../Core/state/appSession';
import { simulatedPhone } from '../../Platform/simulatedPhone';
import { LoginTypes } from '../../Session/state/login';
import { playServices } from '../../Store/testing';
import { showScreen, testId } from '../../Store/testingScreens';
import { ProgressTracker } from '../older/ProgressTracker';
import { ChallengeScreen } from './ChallengeScreen';
import { prepareLeaderboard } from './prepareLeaderboard';

jest.mock('@react-navigation/native', () => ({
  ...jest.requireActual('@react-navigation/native'),
  useIsFocused: () => true,
}));

const rows = (count: number) =>
  Array.from({ length: count }, (_, index) => ({ user_id: `u${index + 1}`, rank: index + 1, metric_value: 1 }));
const upTo = (count: number) => rows(count).map(({ rank }) => rank);

test.each([
  ['at place 55 of 60', 60, 55, [1, 2, 3, 53, 54, 55, 56, 57], 2],
  ['last of 60', 60, 60, [1, 2, 3, 58, 59, 60], 2],
  ['last of 51', 51, 51, [1, 2, 3, 49, 50, 51], 2],
  ['at place 50 of 60', 60, 50, upTo(60), null],
  ['last of 45', 45, 45, upTo(45), null],
  ['not among 70', 70, 99, upTo(70), null],
])('the leaderboard for a member %s', (_, count, place, shown, separator) => {
  const { items, separatorIndex } = prepareLeaderboard({
    data: rows(count),
    isActivitySupported: true,
    memberUserId: `u${place}`,
  });
  expect([items?.map(({ rank }) => rank), separatorIndex]).toEqual([shown, separator]);
  expect(items?.filter(({ highlighted }) => highlighted).map(({ rank }) => rank)).toEqual(
    place <= count ? [place] : [],
  );
});

test('each row says when the tracker was synced, or what is wrong with it', () => {
  const synced = new Date(Date.now() - 300_000).toISOString();
  const board = [
    { user_id: 'a', rank: 1, metric_value: 5, last_synced_at: synced },
    { user_id: 'b', rank: 2, metric_value: 0, last_synced_at: synced },
    // Without a date, it isn't known when the score was synced.
    { user_id: 'c', rank: 3, metric_value: 5 },
    { user_id: 'd', rank: 4, metric_value: 5, last_synced_at: synced },
  ];
  const { items = [] } = prepareLeaderboard({ data: board, isActivitySupported: false, memberUserId: 'd' });
  const syncing = 'Syncing… (may take up to 24 hours)';
  expect(items.map(({ subtitle }) => subtitle)).toEqual([
    'Synced 5 minutes ago',
    syncing,
    syncing,
    'No compatible tracker',
  ]);
});

const NOW = new Date(2030, 4, 2, 11).getTime();
const DAY = 86_400_000;
const LEFT = 2 * DAY + 3 * 3_600_000 + 4 * 60_000 + 5000;

const walk = {
  id: '7',
  status: 'ongoing' as const,
  title: { en: 'Walk on' },
  starts_at: new Date(NOW - DAY).toISOString(),
  // Without a time zone, the service means UTC.
  ends_at: new Date(NOW + LEFT).toISOString().slice(0, -1),
};

async function open(changes: Record<string, unknown> = {}, id: unknown = 7, activeMinutes = {}) {
  jest.useFakeTimers({ now: NOW, doNotFake: ['nextTick', 'queueMicrotask', 'setImmediate'] });
  const navigation = { setOptions: jest.fn() };
  const route = { key: 'k', name: 'wcChallenge', params: { id } };
  const screen = await showScreen(<ChallengeScreen navigation={navigation as never} route={route as never} />, {
    activeMinutes,
  });
  await screen.dispatch(ActiveMinutesTypes.getSingleChallengeSuccess({ ...walk, ...changes }));
  const pass = (milliseconds: number) => act(() => jest.advanceTimersByTimeAsync(milliseconds));
  const text = (name: string) => document.querySelector(testId(name))?.textContent;
  const header = () => navigation.setOptions.mock.lastCall[0].headerRight?.();
  return { ...screen, pass, text, header };
}
afterEach(() => jest.useRealTimers());

test('the countdown is right after the phone was asleep, and stops at zero', async () => {
  const { text, pass } = await open();
  expect(text('timeValue')).toBe('02 : 03 : 04 : 05');
  await pass(1000);
  expect(text('timeValue')).toBe('02 : 03 : 04 : 04');
  jest.setSystemTime(NOW + LEFT - 2000);
  await act(async () => {
    simulatedPhone.goToBackground();
    simulatedPhone.comeBack();
  });
  expect(text('timeValue')).toBe('00 : 00 : 00 : 02');
  await pass(5000);
  expect(text('timeValue')).toBe('00 : 00 : 00 : 00');
});

test.each([
  ['ongoing, but past its end', { ends_at: new Date(NOW - 1000).toISOString() }, 'Ending in', '', true],
  ['upcoming', { status: 'upcoming', starts_at: new Date(NOW + 3 * DAY).toISOString() }, 'Starting in', '3 days', true],
  [
    'completed',
    { status: 'completed', ends_at: new Date(NOW).toISOString() },
    'May 1, 2030 - May 2, 2030',
    undefined,
    false,
  ],
])('a challenge that is %s', async (_, changes, copy, value, hasMenu) => {
  const { text, header } = await open(changes);
  expect([text('timeCopy'), text('timeValue'), Boolean(header())]).toEqual([copy, value, hasMenu]);
});

test.each([
  ['takes part', '2030-05-02', true],
  ['does not take part', undefined, false],
])('a member who %s finds in the menu whether they can leave', async (_, joined_at, canLeave) => {
  const { header } = await open({ joined_at });
  const { press } = await showScreen(header());
  await press(testId('moreBtn'));
  expect(document.body.textContent).toContain('Tracker settings');
  expect(document.body.textContent?.includes('Leave challenge')).toBe(canLeave);
});

test('after a night in the background, the challenge is loaded again, and no past time is shown', async () => {
  const { dispatch, actions, text, pass } = await open({
    status: 'upcoming',
    starts_at: new Date(NOW + DAY).toISOString(),
  });
  const asked = () => actions.filter(({ type }) => /^GET_(SINGLE_CHALLENGE|CHALLENGE_LEADERBOARD)$/.test(type)).length;
  const before = asked();
  await dispatch(AppSessionTypes.setAppBackgrounded());
  jest.setSystemTime(NOW + 2 * DAY);
  await dispatch(AppSessionTypes.setAppForegrounded());
  expect([asked() - before, text('timeValue')]).toEqual([0, 'a few seconds']);
  // The requests start after a random delay, because many members return at the same moment.
  await pass(3000);
  expect(asked() - before).toBe(2);
});

test('the page shows no data and no join request of another challenge', async () => {
  const { text, page } = await open({}, '8');
  expect(text('title')).toBeUndefined();
  expect(page.textContent).not.toContain('Walk on');

  const { text: shown, dispatch, find } = await open({}, '7', { joinChallenge: { loading: true, id: '8' } });
  expect(find('[role=button][aria-label="Join Challenge"]').getAttribute('aria-busy')).not.toBe('true');
  await dispatch(ActiveMinutesTypes.joinChallengeFailure());
  expect(shown('animatedView')).toBe('Join Challenge');
});

test('joining is celebrated before the button disappears, and leaving brings it back', async () => {
  const { dispatch, text, pass, isDisabled } = await open();
  await dispatch(ActiveMinutesTypes.joinChallenge('7'));
  await dispatch(ActiveMinutesTypes.joinChallengeSuccess());
  await dispatch(ActiveMinutesTypes.getSingleChallenge('7'));
  // Until the page shows that the member has joined, a second press would join again.
  expect(isDisabled('[role=button][aria-label="Join Challenge"]')).toBe(true);
  await dispatch(ActiveMinutesTypes.getSingleChallengeSuccess({ ...walk, joined_at: '2030-05-02' }));
  expect(text('confetti')).toContain('You rock!');
  await pass(2000);
  expect(text('animatedView')).toBe('');
  await dispatch(ActiveMinutesTypes.getSingleChallengeSuccess(walk));
  await pass(1500);
  expect(text('animatedView')).toBe('Join Challenge');
});

test('the leaderboard is requested once when the page opens, and again after joining', async () => {
  const { actions, store } = await open({ joined_at: null });
  const asked = () => actions.filter(({ type }) => type === ActiveMinutesTypes.getChallengeLeaderboard.type).length;
  expect(asked()).toBe(1);
  playServices();
  await act(() => store.run(joinChallenge, { id: '7' }));
  expect(asked()).toBe(2);
});

test('after signing out, no data is left for the next member', async () => {
  const { dispatch, text } = await open();
  await dispatch(LoginTypes.sessionEnded());
  expect(text('title')).toBeUndefined();
});

test.each([
  ['reached', 10_000, '10,000 steps', true],
  ['not reached', 9999, '9,999 steps', false],
])('a goal that is %s', async (_, userChallengeGoal, progress, isCelebrated) => {
  const { page } = await showScreen(
    <ProgressTracker metric="steps" participant_goal={10_000} userChallengeGoal={userChallengeGoal} />,
  );
  expect(page.textContent).toContain(`${progress}10,000`);
  expect(page.textContent?.includes('Congratulations')).toBe(isCelebrated);
});
