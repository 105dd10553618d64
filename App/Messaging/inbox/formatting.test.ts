import { clock } from '../../Platform/clock';
import type { PractitionersById } from '../../Services/practitionersInfo';
import { createEmptyChannel } from '../state/channels';
import { type HistoryState, INITIAL_STATE } from '../state/history';
import type { ChatChannel, ChatPost } from '../state/records';
import { getFormattedEpisodeItem, getRecentMessages } from './formatting';

const NOON = new Date(2030, 4, 31, 12).getTime();
const MINUTE = 60_000;
const DAY = 24 * 60 * MINUTE;
jest.spyOn(clock, 'now').mockReturnValue(NOON);

const me = { messagingUserId: 'maya' };
const practitioners = {
  helene: { id: 'helene', first_name: 'Hélène', nickname: 'Hélène Marchand', app_id: '501', avatar_url: 'https://a/h' },
  temp: { id: 'temp', first_name: 'Temp', nickname: 'Temp Worker' },
} satisfies PractitionersById;

const channelWith = (post: Partial<ChatPost>, id = 'e1'): ChatChannel => ({
  ...createEmptyChannel(id),
  order: ['p1'],
  posts: {
    p1: { id: 'p1', channel_id: id, user_id: 'helene', create_at: NOON, update_at: NOON, message: '', ...post },
  },
});
const episode = { id: 'e1', channelId: 'e1', createdAt: 0 };

test.each<[string, Partial<ChatPost>, string, string]>([
  ['their own text', { user_id: 'maya', message: ' Thank you! \n' }, 'You', 'Thank you!'],
  ['a practitioner and a file', { message: 'x', file_ids: ['f1'] }, 'Hélène Marchand', 'Attachment'],
  ['an author unknown to the platform', { user_id: 'temp', message: 'Hi' }, 'Care Team', 'Hi'],
  [
    'an author id that is also a property of every object',
    { user_id: 'constructor', message: 'Hi' },
    'Care Team',
    'Hi',
  ],
])('the inbox shows a member %s', (_, post, participantNames, message) => {
  const channel = channelWith({ ...post, update_at: NOON - 5 * MINUTE });
  expect(getFormattedEpisodeItem(episode, channel, practitioners, me)).toMatchObject({
    title: 'New Chat',
    participantNames,
    lastPost: { message, date: '5 minutes' },
    // Messages that the member has written are never unread, whichever device they came from.
    unread: post.user_id !== 'maya',
    busy: false,
  });
});

test('a conversation whose posts are loading isn’t shown as unread', () => {
  const item = getFormattedEpisodeItem(episode, createEmptyChannel('e1'), practitioners, me);
  expect(item).toMatchObject({ busy: true, unread: false, lastPost: { message: '', date: '' } });
});

function historyOf(ages: Record<string, number>, more: Partial<HistoryState> = {}): HistoryState {
  const ids = Object.keys(ages);
  return {
    ...INITIAL_STATE,
    practitioners,
    arePractitionersAwaited: false,
    orderedEpisodes: ids,
    episodes: Object.fromEntries(ids.map((id) => [id, { ...episode, id, channelId: id }])),
    channels: Object.fromEntries(ids.map((id) => [id, channelWith({ create_at: NOON - (ages[id] ?? 0) }, id)])),
    ...more,
  };
}

const idsOf = (history: HistoryState, days?: number) => getRecentMessages(me, history, days).map(({ id }) => id);

test('Today lists the conversations of the last days, counted from midnight', () => {
  const startOfWindow = 30 * DAY + 12 * 60 * MINUTE;
  const history = historyOf({ old: startOfWindow + MINUTE, e1: startOfWindow - MINUTE, e2: DAY, e3: 2 * DAY, e4: 0 });
  expect(idsOf(history)).toEqual(['e1', 'e2', 'e3']);
  expect(idsOf(history, 1)).toEqual(['e2', 'e4']);
});

test('an author has no name on Today until the directory has first been loaded', () => {
  const titleIn = (more: Partial<HistoryState>) => getRecentMessages(me, historyOf({ e1: 0 }, more))[0]?.title;
  expect(titleIn({ practitioners: {}, arePractitionersAwaited: true })).toBeUndefined();
  expect(titleIn({ practitioners: {}, fetchPractitionersRunning: true })).toBe('Care Team');
  expect(titleIn({ fetchPractitionersRunning: true })).toBe('Hélène Marchand');
});
