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
  ['asks a question that only the chat can answer', [['bot', { ...question, type: 'prompt_booking' }]], false],
  ['asks a question with missing data', [['bot', { ...question, missingData: true }]], false],
  [
    'has asked, but a nurse has written since',
    [
      ['nurse', {}],
      ['bot', question],
    ],
    false,
  ],
  ['has not written anything', [], false],
])('whether to use the full screen when the bot %s', (_, newestFirst, expected) => {
  const posts = newestFirst.map(([user_id, props], index) => [`p${index}`, { user_id, props } as ChatPost] as const);
  const channel = { ...createEmptyChannel('ep1'), order: posts.map(([id]) => id), posts: Object.fromEntries(posts) };
  expect(wantsFullScreen(channel, 'me')).toBe(expected);
});
