import type { WirePost } from './chatRecords';
import { resolveExtraProps, toggleDisableExtraPropsSourceRequests } from './extraProps';

jest.mock('../Config/AppConfig', () => ({
  AppConfig: { EXTRA_PROPS_SOURCE_AUTH_ALLOWLIST: ['.tessarin.test'] },
}));

const post = (props: WirePost['props']) => ({ id: 'p', message: 'Hello', props }) as WirePost;
const REASON = 'Failed to resolve extra_props_source';

let requests: { url: string; token: string | null }[];

beforeEach(() => {
  requests = [];
  jest.spyOn(globalThis, 'fetch').mockImplementation(async (url, init) => {
    requests.push({ url: String(url), token: new Headers(init?.headers).get('Authorization') });
    if (String(url).includes('broken')) return new Response('{}', { status: 500 });
    if (String(url).includes('page')) return new Response('<html>');
    return new Response(JSON.stringify({ type: 'prompt_text', missingData: true }));
  });
});

test('each source completes its own post, and a failure marks the post and the list', async () => {
  const plain = post({ type: 'text' });
  const answer = await resolveExtraProps({
    order: ['a', 'b', 'c', 'd'],
    posts: {
      a: plain,
      b: post({ type: 'old', sender: 'countdown', extra_props_source: 'https://x.test/props' }),
      c: post({ type: 'kept', extra_props_source: 'https://x.test/broken' }),
      d: post({ extra_props_source: 'https://x.test/page' }),
    },
  });
  expect(answer).toEqual({
    order: ['a', 'b', 'c', 'd'],
    posts: {
      a: plain,
      b: post({ type: 'prompt_text', sender: 'countdown' }),
      c: post({ type: 'kept', missingData: true, missingDataReason: REASON }),
      d: post({ missingData: true, missingDataReason: REASON }),
    },
    missingData: true,
  });
  expect(await resolveExtraProps({ posts: { a: plain } })).toEqual({ posts: { a: plain }, missingData: false });
  expect(await resolveExtraProps(undefined)).toEqual({ missingData: false });
});

test.each([
  ['https://api.tessarin.test/props', true],
  ['http://api.tessarin.test/props', false],
  ['https://api.tessarin.test.evil.test/props', false],
  ['https://evil.test\\@api.tessarin.test/props', false],
  ['https://evil.test#@api.tessarin.test', false],
  ['https://me@api.tessarin.test/props', false],
])('only our own hosts get the token: %s', async (extra_props_source, isTrusted) => {
  await resolveExtraProps({ posts: { a: post({ extra_props_source }) } }, 'token-1');
  expect(requests).toEqual([{ url: new URL(extra_props_source).href, token: isTrusted ? 'Bearer token-1' : null }]);
});

test('the debug switch makes every source fail', async () => {
  expect(toggleDisableExtraPropsSourceRequests()).toBe(true);
  const { missingData } = await resolveExtraProps({
    posts: { a: post({ extra_props_source: 'https://x.test/props' }) },
  });
  expect(missingData).toBe(true);
  expect(toggleDisableExtraPropsSourceRequests()).toBe(false);
});
