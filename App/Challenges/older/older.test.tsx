import { act, useState } from 'react';
import type { ChallengeTeam, UserTracker, WellnessCenterChallenge } from '../../Activity/state/older/records';
import { WellnessCenterTypes as Types } from '../../Activity/state/older/wellnessCenterActions';
import { showScreen, testId } from '../../Store/testingScreens';
import { MemberRow } from './LeaderboardRow';
import { TeamList } from './TeamList';
import { WellnessCenterChallengeScreen } from './WellnessCenterChallengeScreen';

const challenge: WellnessCenterChallenge = {
  id: 12,
  status: 'ongoing',
  type: 'individual',
  activity: 'walking',
  metric: 'distance',
  start_date: '2030-04-20T00:00:00',
  end_date: '2030-05-20T23:59:59',
};
const synced = new Date(Date.now() - 7_200_000).toISOString().slice(0, 19);
const member = { user: { id: 5, display_name: 'Maya T.' }, rank: 3, total_value: 1500, metric: 'distance' };

const fitbit = (status: UserTracker['status']): UserTracker => ({ tracker_name: 'fitbit', status });

test.each<[string, UserTracker[], { isOwn?: boolean; isUseless?: boolean; at?: string }, string[]]>([
  ['a colleague', [], { at: synced }, ['lastSyncAt']],
  ["a colleague whose tracker hasn't synced yet", [], {}, ['trackerNotSynced']],
  ['the member', [fitbit('connected')], { isOwn: true, at: synced }, ['lastSyncAt']],
  ['the member with a new tracker', [fitbit('connected')], { isOwn: true }, ['trackerNotSynced']],
  ['the member without a tracker', [], { isOwn: true, at: synced }, ['noTrackersConnected']],
  ['the member whose tracker is broken', [fitbit('broken')], { isOwn: true, at: synced }, ['trackerConnectionIssue']],
  [
    'the member whose tracker measures other activities',
    [fitbit('connected')],
    { isOwn: true, isUseless: true },
    ['noCompatibleTrackersConnected'],
  ],
])('the row shows the right text about the tracker of %s', async (_, user, { isOwn = false, isUseless, at }, texts) => {
  const row = { ...member, tracker_name: 'fitbit', last_sync_time: at };
  const { page, dispatch } = await showScreen(<MemberRow member={row} showSimple={false} isHighlighted={isOwn} />);
  await dispatch(Types.getTrackersSuccess({ user, supported: [], comingSoon: [] }));
  await dispatch(Types.getChallengeSuccess(challenge, true, true, Boolean(isUseless), 0));
  const shown = page.querySelectorAll(`${testId('rowSubtext')} [data-testid]`);
  expect(Array.from(shown, (element) => element.getAttribute('data-testid'))).toEqual(texts);
});

const team = (id: number, title: string): ChallengeTeam => ({ id, content: { title }, participants_count: 4 });

test('teams are sorted by name, and after a failed request the member can choose another', async () => {
  const goBack = jest.fn();
  const { page, press, dispatch, actions } = await showScreen(<TeamList goBack={goBack} />);
  await dispatch(Types.getChallengeSuccess({ ...challenge, type: 'team' }, false, true, false, 0));
  const teams = [team(1, 'Blue'), team(2, 'alpha'), team(3, 'Cedar')];
  await dispatch(Types.getLeaderboardSuccess(teams, [], { user: null, team: null }));
  const names = Array.from(page.querySelectorAll(testId('team')), ({ textContent }) => textContent);
  expect(names).toEqual(['Blue (4)', 'Cedar (4)', 'alpha (4)']);

  const joined = () => actions.flatMap((action) => (action.type === 'JOIN_TEAM_CHALLENGE' ? [action.teamId] : []));
  await press(testId('team'), 1);
  await press(testId('team'), 0);
  // Loading the challenge again may fail, although joining still works.
  await dispatch(Types.getChallengeFailure());
  expect([joined(), goBack.mock.calls.length]).toEqual([[3], 0]);
  await dispatch(Types.joinTeamChallengeFailure());
  await press(testId('team'), 0);
  await dispatch(Types.joinTeamChallengeSuccess(true));
  expect([joined(), goBack.mock.calls.length]).toEqual([[3, 1], 1]);
});

function pageOf(id: string) {
  const navigation = { setOptions: jest.fn(), setParams: jest.fn() };
  const route = { key: id, name: 'wcChallenge', params: { id } };
  return <WellnessCenterChallengeScreen key={id} navigation={navigation as never} route={route as never} />;
}

async function openChallenge() {
  const screen = await showScreen(pageOf('12'));
  await screen.dispatch(Types.getChallengeSuccess(challenge, true, true, false, 0));
  return screen;
}

let setIds: (ids: string[]) => void;
function Pages() {
  const [ids, set] = useState(['11']);
  setIds = set;
  return ids.map(pageOf);
}

test('a challenge stays on the screen when the one before it has slid away', async () => {
  const { dispatch, page } = await showScreen(<Pages />);
  await act(async () => setIds(['11', '12']));
  await dispatch(
    Types.getChallengeSuccess({ ...challenge, content: { title: 'Walk to the sea' } }, true, true, false, 0),
  );
  await act(async () => setIds(['12']));
  expect(page.textContent).toContain('Walk to the sea');
});

test('a member who leaves while still joining can join again', async () => {
  const { dispatch, isDisabled } = await openChallenge();
  await dispatch(Types.joinIndividualChallenge(12));
  await dispatch(Types.leaveSelectedChallenge());
  await dispatch(Types.leaveSelectedChallengeSuccess());
  expect(isDisabled('[aria-label="Join Challenge"]')).toBe(false);
});

test.each([
  ['for a day', 2, true],
  ['for an hour', 1 / 24, false],
])('whether a member without progress %s is told about a problem with the tracker', async (_, days, isTold) => {
  const { page, dispatch } = await openChallenge();
  const date_joined = new Date(Date.now() - days * 86_400_000).toISOString().slice(0, 19);
  const own = { ...member, total_value: 0, date_joined, last_sync_time: synced };
  await dispatch(Types.getLeaderboardSuccess([own], [], { user: 5, team: null }));
  expect(page.querySelector(testId('trackerSyncBrokenAlert')) !== null).toBe(isTold);
  expect(page.textContent).not.toContain('Join Challenge');
});
