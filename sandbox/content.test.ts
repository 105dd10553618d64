/** @jest-environment node */
import { type RunningSandbox, startSandbox } from './server';

let running: RunningSandbox;
beforeAll(async () => {
  running = await startSandbox();
});
afterAll(() => running.close());

type Content = Record<string, unknown>;

const ask = (path: string) => fetch(`${running.url}/ca/cms${path}`);
const read = async (path: string) => (await ask(path)).json();

/** All objects inside a document for which the function returns true. */
function within(document: unknown, isWanted: (record: Content) => boolean): Content[] {
  if (typeof document !== 'object' || document === null) return [];
  const inside = Object.values(document).flatMap((value) => within(value, isWanted));
  return isWanted(document as Content) ? [document as Content, ...inside] : inside;
}

const itemsOf = (document: unknown) => within(document, (record) => 'thumbnail' in record);

test.each(['en', 'fr'])('everything that the layout in "%s" refers to exists', async (locale) => {
  const layout = await read(`/app_layout?tags=fernhill&locale=${locale}`);
  const feeds = within(layout, ({ mobile_component_name }) => mobile_component_name === 'CmsFeedScreen').map(
    ({ data }) => `/app_content/${(data as Content).id}?locale=${locale}`,
  );
  expect(feeds).toHaveLength(3);
  const items = [...itemsOf(layout), ...(await Promise.all(feeds.map(read))).flatMap(itemsOf)];
  const links = items.map(({ link }) => String(link)).filter((link) => link.startsWith('/'));
  const scopes = within(layout, (record) => Boolean(record.scope_of_practice)).map(
    ({ scope_of_practice }) => `/scope-of-practice/${(scope_of_practice as Content).id}?locale=${locale}&style=dark`,
  );
  const pictures = [
    ...items.map(({ thumbnail }) => `${(thumbnail as Content).url}?w=525`),
    ...within(layout, ({ filename }) => Boolean(filename)).map(({ url }) => String(url)),
  ];
  const answers = await Promise.all([
    ...[...feeds, ...links, ...scopes].map(ask),
    ...pictures.map((url) => fetch(url)),
  ]);
  expect(answers.filter(({ ok }) => !ok).map(({ url }) => url)).toEqual([]);

  const elsewhere = new Set(items.map(({ link }) => String(link)).filter((link) => !link.startsWith('/')));
  expect([...elsewhere].map((link) => new URL(link).origin)).toEqual([running.foreignUrl]);
});

test('members with a content tag have their own layout', async () => {
  const [plain, tagged] = [await read('/app_layout?locale=en'), await read('/app_layout?tags=boreal&locale=en')];
  expect(tagged.id).not.toBe(plain.id);
  const first = (layout: unknown) => itemsOf(layout)[0]?.title;
  expect([first(plain), first(tagged)]).toEqual(['Burnout comes in five stages', 'Sleeping between night shifts']);
});

test.each([
  ['/profile/501?locale=fr', 200, 'application/json'],
  ['/profile/501?locale=fr&style=light', 200, 'text/html'],
  // The app shows this text to the member.
  ['/profile/506?locale=fr', 404, 'text/plain'],
  ['/habit/tea-without-screen?locale=en', 404, 'application/json'],
  ['/document/bedtime000000000000000?locale=en&style=light&to_json=true', 200, 'application/json'],
  ['/document/bedtime000000000000000?locale=en&style=light', 200, 'text/html'],
  ['/app_layout?locale=de', 400, 'application/json'],
])('%s', async (path, status, type) => {
  const answer = await ask(path);
  expect([answer.status, answer.headers.get('content-type')?.split(';')[0]]).toEqual([status, type]);
});

test.each([
  ['bytes=100-199', 206, 100],
  ['bytes=-50', 206, 50],
  ['bytes=99999999-', 416, 0],
  [undefined, 200, 384_044],
])('players get the requested part of a recording: %s', async (range, status, length) => {
  const answer = await fetch(`${running.url}/recordings/quiet.wav`, { headers: range ? { range } : {} });
  expect(answer.status).toBe(status);
  expect((await answer.arrayBuffer()).byteLength).toBe(length);
});
