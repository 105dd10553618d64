import type { ReactElement } from 'react';
import type { DeepPartial } from '../../Core/deepMerge';
import { navigate } from '../../Navigation/navigation';
import type { EligibilityInterval } from '../../Services/memberRecords';
import type { RootState } from '../../Store/rootReducer';
import { showScreen, testId } from '../../Store/testingScreens';
import { PatientHistoryTypes } from '../state/actions';
import type { ChatPost } from '../state/records';
import { UnreadMessages } from '../UnreadMessages';
import { CarePlanScreen } from './CarePlanScreen';
import { CarePlansScreen } from './CarePlansScreen';
import * as formatting from './formatting';
import { InboxScreen } from './InboxScreen';

jest.mock('../../Navigation/navigation', () => ({
  ...jest.requireActual('../../Navigation/navigation'),
  navigate: jest.fn(),
}));
jest.mock('./formatting', () => {
  const actual = jest.requireActual('./formatting');
  return { ...actual, getFormattedEpisodeItem: jest.fn(actual.getFormattedEpisodeItem) };
});
const formatted = jest.mocked(formatting.getFormattedEpisodeItem);

beforeEach(() => jest.clearAllMocks());

async function show(screen: ReactElement, known: DeepPartial<RootState> = {}) {
  const shown = await showScreen(screen, known);
  return { ...shown, all: (id: string) => Array.from(shown.page.querySelectorAll<HTMLElement>(testId(id))) };
}

const episodes = (...ids: string[]) =>
  PatientHistoryTypes.fetchEpisodeSuccess({
    items: ids.map((id) => ({ id, created_at: '2030-01-01T00:00:00Z', service_id: null }) as never),
  });
const says = (channelId: string, message: string, create_at: number) => {
  const post: ChatPost = {
    id: message,
    channel_id: channelId,
    user_id: 'bot',
    create_at,
    update_at: create_at,
    message,
  };
  return PatientHistoryTypes.receivePosts(channelId, { order: [post.id], posts: { [post.id]: post } });
};

const covered = { isCoverageKnown: true, profile: { eligibleServices: { legal_consults: {} } } };
const past = { id: 'i1', status: 'inactive' } as EligibilityInterval;
const wasCovered = { isCoverageKnown: true, profile: { eligibilityIntervals: [past] } };
const known = { history: { isEpisodesKnown: true } };
const loading = { history: { fetchEpisodeRequestRunning: true } };

test.each<[string, DeepPartial<RootState>, string[]]>([
  ['covered', { patient: covered, ...known }, ['NO_EPISODES_VIEW']],
  ['covered, while the conversations are loading', { patient: covered, ...loading }, []],
  ['covered, and the conversations could not be fetched', { patient: covered }, []],
  ['never covered', { patient: { isCoverageKnown: true } }, ['ZERO_ELIGIBILITY_INFO_CARD_VIEW']],
  ['no longer covered', { patient: wasCovered }, ['INACTIVE_INFO_CARD_VIEW']],
  ['possibly still covered', { patient: { profile: { eligibilityIntervals: [past] } } }, []],
])('without conversations, the inbox of a member who is %s', async (_, state, expected) => {
  const { page } = await show(<InboxScreen />, state);
  const views = page.querySelectorAll('[data-testid$="_VIEW"]');
  expect(Array.from(views, (view) => (view as HTMLElement).dataset.testid)).toEqual(expected);
});

test('after a failed try to load the conversations again, the button is back', async () => {
  const { page, dispatch, press } = await show(<InboxScreen />, { patient: covered });
  await press('button');
  expect(page.querySelector('button')).toBeNull();
  await dispatch(PatientHistoryTypes.fetchChannelsFailure('no answer'));
  expect(page.querySelector('button')).not.toBeNull();
});

test('conversations stay after the coverage has ended, and a new message only redraws its own row', async () => {
  const { page, all, dispatch, press } = await show(<InboxScreen />, { patient: wasCovered });
  await dispatch(episodes('e1', 'e2', 'e3'));
  expect(all('EPISODE_LOADING_ROW')).toHaveLength(3);
  await dispatch(says('e1', 'first', 1000));
  await dispatch(says('e2', 'second', 2000));

  formatted.mockClear();
  await dispatch(says('e1', 'third', 3000));
  expect(new Set(formatted.mock.calls.map(([{ id }]) => id))).toEqual(new Set(['e1']));
  expect(all('BASE_EPISODE_LIST').map((row) => /\w+$/.exec(row.textContent ?? '')?.[0])).toEqual(['third', 'second']);
  expect(page.querySelector('[data-testid="INACTIVE_INFO_CARD_VIEW"]')).toBeNull();

  await press(testId('BASE_EPISODE_LIST'), 1);
  expect(jest.mocked(navigate).mock.calls).toEqual([['conversation', { channelId: 'e2' }]]);
});

test('on Today, a press on a row or its button opens the conversation once even without an author’s name', async () => {
  const { dispatch, press } = await show(<UnreadMessages />);
  await dispatch(episodes('e1'));
  await dispatch(says('e1', 'Hello', Date.now()));
  await press(`${testId('episode-e1')} button`);
  expect(navigate).toHaveBeenCalledTimes(1);
  await dispatch(PatientHistoryTypes.fetchPractitionersSuccess({}));
  await press('[aria-label="Go to chat, Care Team"]');
  expect(navigate).toHaveBeenCalledTimes(2);
  await press(testId('episode-e1'));
  expect(jest.mocked(navigate).mock.calls).toEqual(Array(3).fill(['conversation', { channelId: 'e1' }]));
});

const encounter = {
  id: 301,
  episode_id: 'e1',
  status: 'completed',
  reason: 'Headache',
  endTime: '2029-12-31T12:00:00',
};

test('care plans stay after the coverage has ended, and open with their conversation', async () => {
  const { page, dispatch, press } = await show(<CarePlansScreen />, { patient: wasCovered });
  expect(page.querySelector('[data-testid="INACTIVE_INFO_CARD_VIEW"]')).not.toBeNull();
  await dispatch(episodes('e1'));
  await dispatch(PatientHistoryTypes.fetchEncountersSuccess([encounter]));
  expect(page.textContent).toContain('Care Plan from Care Team Member');
  await press('[role="button"], button');
  expect(navigate).toHaveBeenCalledWith('carePlan', { carePlan: encounter, channelId: 'e1' });
});

test('a care plan that hasn’t arrived yet still links to its conversation', async () => {
  const route = { key: 'r1', name: 'carePlan', params: { channelId: 'e1' } };
  const { all, press } = await show(<CarePlanScreen route={route} navigation={{} as never} />);
  expect(all('practitioner-details')).toEqual([]);
  await press(testId('open-consult-text'));
  expect(navigate).toHaveBeenCalledWith('conversation', { channelId: 'e1' });
});

test('a care plan that arrives while its page is open appears there', async () => {
  const route = { key: 'r1', name: 'carePlan', params: { encounterId: '301', channelId: 'e1' } };
  const { page, dispatch } = await show(<CarePlanScreen route={route} navigation={{} as never} />);
  await dispatch(PatientHistoryTypes.fetchEncountersSuccess([{ ...encounter, id: '301' }]));
  expect(page.textContent).toContain('Headache');
});
