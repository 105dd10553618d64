import type { DeepLinks } from './deepLinks.types';
import { clearAllQueryParamsAndHash } from './pageAddress.web';

const mockInit = jest.fn();
jest.mock('branch-sdk', () => ({ init: mockInit, setAPIUrl: () => {} }));

type Answer = (error: string | null, link: { data_parsed: object } | null) => void;
const never = () => {};
const link = { $deeplink_path: 'healthTrackerSettings', success: 'true' };

beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

test.each<[string, string, (answer: Answer) => void, object]>([
  ['with its own parameters', '$deeplink_path=healthTrackerSettings&success=true', never, link],
  ['with the link service’s parameters', '_branch_match_id=7', (answer) => answer(null, { data_parsed: link }), link],
  [
    'although the link service refuses',
    '_branch_match_id=7',
    (answer) => answer('no', null),
    { _branch_match_id: '7' },
  ],
  ['although the link service is silent', '_branch_match_id=7', never, { _branch_match_id: '7' }],
])('the link that opened the page is delivered %s, even if the app listens late', async (_, query, serve, params) => {
  mockInit.mockImplementation((_key, _options, answer: Answer) => serve(answer));
  history.replaceState(null, '', `/?${query}`);
  let deepLinks: DeepLinks | undefined;
  jest.isolateModules(() => {
    deepLinks = require('./deepLinks.web').deepLinks;
  });
  clearAllQueryParamsAndHash();
  const listener = jest.fn();
  deepLinks?.subscribe(listener);
  await jest.advanceTimersByTimeAsync(3000);
  expect(listener.mock.calls).toEqual([[{ params }]]);
});
