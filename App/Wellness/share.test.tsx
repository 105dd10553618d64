import { _Analytics } from '../Core/analytics';
import { clipboard } from '../Platform/clipboard';
import { device } from '../Platform/device';
import { share } from '../Platform/share';
import { showScreen } from '../Store/testingScreens';
import { CmsScreen } from './CmsScreen';
import { copyToClipboard, loadUrlFromConfig, useShare, useShareDeepLink } from './share';
import { withShare } from './withShare';

jest.mock('@react-navigation/native', () => ({
  ...jest.requireActual('@react-navigation/native'),
  useFocusEffect: (jest.requireActual('react') as typeof import('react')).useEffect,
}));
jest.mock('./WebContentView', () => ({
  WebContentView: ({ uri }: { uri: string }) =>
    (jest.requireActual('react') as typeof import('react')).createElement('p', {}, uri),
}));

afterEach(() => jest.restoreAllMocks());

const links = {
  one: 'https://links.example/a/',
  table: { en: 'https://links.example/en', fr: 'https://links.example/fr' },
};

test.each([
  ['one link for all languages', 'one', ['es'], 'https://links.example/a'],
  ['the link for the current language', 'table', ['fr', 'en'], 'https://links.example/fr'],
  ['the next language if the first has no link', 'table', ['es', 'en'], 'https://links.example/en'],
])('a configured link: %s', (_, key, locales, expected) => {
  expect(loadUrlFromConfig(key, locales, links)).toBe(expected);
});

test('a missing link is reported as an error in the configuration', () => {
  expect(() => loadUrlFromConfig('none', ['fr', 'en'], links)).toThrow('Conf[undefined][fr|en] not defined');
});

function Shared() {
  const { share } = useShareDeepLink(
    `${links.table.en}?a=1#top`,
    { id: null, share: true },
    { analyticsName: 'habit' },
  );
  return <button type="button" onClick={share} />;
}

test.each([
  ['ios', 'url'],
  ['android', 'message'],
] as const)('on %s the link is shared as a %s, and the outcome is reported', async (platform, part) => {
  jest.replaceProperty(device, 'platform', platform);
  const offered = jest.spyOn(share, 'open').mockResolvedValue({ action: 'sharedAction', activityType: 'mail' });
  const reported = jest.spyOn(_Analytics, 'trackEvent').mockReturnValue();
  const { press } = await showScreen(<Shared />);
  await press('button');
  expect(offered).toHaveBeenCalledWith({ [part]: 'https://links.example/en?a=1&share=true' }, {});
  expect(reported.mock.calls).toEqual([
    ['button_click', { button_value: 'sharedAction', trigger: 'mail', screen: 'habit' }],
  ]);
});

type HabitProps = { id: string; myHabit: () => void; myHabitTitle: string | null };
const Habit = ({ id, myHabit, myHabitTitle }: HabitProps) => (
  <button type="button" title={`${id}: ${myHabitTitle}`} onClick={myHabit} />
);
const SharedHabit = withShare(Habit, ({ id, name }) => useShare({ title: `${name} ${id}` }), 'my habit');

test('a component gets the functions to share with its own prefix', async () => {
  const offered = jest.spyOn(share, 'open').mockResolvedValue({ action: 'sharedAction' });
  const { page, press } = await showScreen(<SharedHabit id="7" />);
  expect(page.querySelector('button')?.title).toBe('7: my habit 7');
  await press('button');
  expect(offered).toHaveBeenCalledWith({ title: 'my habit 7' }, {});
  expect(SharedHabit.displayName).toBe('WithShareComponent(Habit)');
});

test('a text is copied', async () => {
  const copied = jest.spyOn(clipboard, 'setText').mockResolvedValue();
  await copyToClipboard('https://links.example');
  await copyToClipboard();
  expect(copied.mock.calls).toEqual([['https://links.example'], ['']]);
});

test.each([
  ['an article', { id: 'a b', locale: 'fr' }, /\/document\/a%20b\?locale=fr&style=light$/],
  ['an address', { uri: 'https://cms.example/x?style=dark&b=1' }, /^https:\/\/cms.example\/x\?style=light&b=1$/],
])("%s is shown in the system's light or dark style", async (_, params, expected) => {
  const setOptions = jest.fn();
  const screen = { navigation: { setOptions }, route: { key: 'k', name: 'cmsScreen', params } };
  const { page } = await showScreen(<CmsScreen {...(screen as never as Parameters<typeof CmsScreen>[0])} />);
  expect(page.textContent).toMatch(expected);
});
