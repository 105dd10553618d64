import { createEmptyChannel } from '../state/channels';
import type { ChatPost } from '../state/records';
import { wantsFullScreen } from './fullScreenIntake';

const question = { member_app_fullscreen: { progress: { current: 1, total: 4 } } };

test.each<[string, [author: string, props: object][], boolean]>([
  ['asks', [['bot', question]], true],
  [
    'asks, and the member is answering',
    [
      ['me', {}],
      ['bot', question],
    ],
    true,
  ],
  ['asks what only the chat has a way to answer', [['bot', { ...question, type: 'prompt_booking' }]], false],
  ['asks what has not come whole', [['bot', { ...question, missingData: true }]], false],
  [
    'has asked, and a nurse writes',
    [
      ['nurse', {}],
      ['bot', question],
    ],
    false,
  ],
  ['has not said anything', [], false],
])('the bot %s', (_, newestFirst, expected) => {
  const posts = newestFirst.map(([user_id, props], index) => [`p${index}`, { user_id, props } as ChatPost] as const);
  const channel = { ...createEmptyChannel('ep1'), order: posts.map(([id]) => id), posts: Object.fromEntries(posts) };
  expect(wantsFullScreen(channel, 'me')).toBe(expected);
});
