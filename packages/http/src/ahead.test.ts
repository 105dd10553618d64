import { askAhead, createHttpClient, forgetAhead } from './index';

let sent: string[];
let answer: (url: string) => Promise<Response>;

beforeEach(() => {
  jest.useFakeTimers();
  forgetAhead();
  sent = [];
  answer = async () => new Response('{"name":"Maya"}');
  jest.spyOn(globalThis, 'fetch').mockImplementation((url) => {
    sent.push(String(url));
    return answer(String(url));
  });
});
afterEach(() => jest.useRealTimers());

const clientOf = (token: string) =>
  createHttpClient({ baseURL: 'https://api.example', headers: { Authorization: token } });
const askFor = (path: string, token = 'one') => clientOf(token).get(path);

test('a preloaded answer is used by the next request, and only once', async () => {
  askAhead([() => askFor('/me')]);
  expect(await askFor('/me')).toMatchObject({ ok: true, data: { name: 'Maya' } });
  expect(sent).toHaveLength(1);
  await askFor('/me');
  expect(sent).toHaveLength(2);
});

test.each<[string, () => unknown]>([
  ['another token', () => {}],
  ['an answer that is eleven seconds old', () => jest.setSystemTime(Date.now() + 11_000)],
  ['all preloaded answers dropped', forgetAhead],
])('the request is sent again with %s', async (what, happens) => {
  askAhead([() => askFor('/me')]);
  await jest.advanceTimersByTimeAsync(0);
  happens();
  await askFor('/me', what === 'another token' ? 'other' : 'one');
  expect(sent).toHaveLength(2);
});

test.each<[string, () => Promise<Response>]>([
  ['refused', async () => new Response('{}', { status: 500 })],
  ['lost', async () => Promise.reject(new TypeError('Failed to fetch'))],
  ['never answered', () => new Promise(() => {})],
])('when preloading is %s, the next request still gets an answer', async (_, fails) => {
  const succeeds = answer;
  answer = fails;
  askAhead([() => askFor('/me')]);
  answer = succeeds;
  const asked = askFor('/me');
  await jest.advanceTimersByTimeAsync(10_000);
  expect(await asked).toMatchObject({ ok: true, data: { name: 'Maya' } });
});
