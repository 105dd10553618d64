import { StyleSheet } from 'react-native';
import { act, create, type ReactTestInstance, type ReactTestRenderer } from 'react-test-renderer';
import { LoginTypes } from '../App/Session/state/login';
import { type RunningSandbox, startSandbox } from './server';
import { BOT } from './world/chat/channels';
import type { Question } from './world/chat/questions';
import * as questions from './world/chat/questions';
import { say } from './world/chat/voice';
import type { Episode } from './world/episodes';

type Real = typeof globalThis & { nodeFetch: typeof fetch };

const HEADACHE = 'ep-headache';
/** `npm test` builds bundles at the same time, which slows this test down. */
const PATIENCE = 20_000;

let running: RunningSandbox;
let app: ReactTestRenderer;
let App: typeof import('../App/App').App;
let navigation: typeof import('../App/Navigation/navigation');
let store: typeof import('../App/Store/store').appStore;

const isFound = (match: (element: ReactTestInstance) => boolean) => app.root.findAll(match).length > 0;
const shows = (text: string) => () => isFound(({ props }) => [props.children].flat().includes(text));

/** Every type of full-screen question, with each of its options. */
const asked: Question[] = [
  questions.matter,
  questions.symptoms,
  questions.howMuch,
  questions.since,
  questions.medication,
  questions.pharmacy,
  questions.picture,
  questions.lowMood,
  questions.dentistCall('2030-05-01'),
  questions.readThrough,
];

/** Faults that browsers tolerate, but phones don't. */
const faults: [string, (element: ReactTestInstance) => boolean][] = [
  [
    'A string outside of a text element, which crashes the app',
    ({ type, children }) =>
      typeof type === 'string' && String(type) !== 'Text' && children.some((it) => typeof it === 'string'),
  ],
  [
    'A button that screen readers don’t announce as one',
    ({ type, props }) =>
      String(type) === 'View' &&
      Boolean(props.onClick && !props.role && !props.accessibilityRole) &&
      props.accessible !== false &&
      props.focusable !== false,
  ],
  [
    'A bold text in a font without bold letters',
    ({ type, props }) => String(type) === 'Text' && StyleSheet.flatten(props.style)?.fontWeight === 'bold',
  ],
];

function inspect(screen: string): void {
  for (const [fault, hasFault] of faults) if (isFound(hasFault)) throw new Error(`${fault}: ${screen}`);
}

async function until(isDone: () => boolean, what = String(isDone)): Promise<void> {
  const end = Date.now() + PATIENCE;
  while (Date.now() < end) {
    await act(async () => new Promise((resolve) => setTimeout(resolve, 20)));
    if (isDone()) return;
  }
  const seen = app.root.findAll(({ props }) => typeof props.children === 'string').map(({ props }) => props.children);
  throw new Error(`Not found: ${what}. The screen showed: ${[...new Set(seen)].join(' | ')}`);
}

async function press(name: string): Promise<void> {
  const isButton = ({ props }: ReactTestInstance) =>
    typeof props.onPress === 'function' && [props.title, props['aria-label'], props.testID].includes(name);
  await until(() => isFound(isButton), name);
  await act(async () => app.root.findAll(isButton)[0]?.props.onPress({}));
}

beforeAll(async () => {
  running = await startSandbox();
  // The settings expect the sandbox at the page's address.
  Object.assign(globalThis, { fetch: (globalThis as Real).nodeFetch, location: { origin: running.url } });
  ({ App } = await import('../App/App'));
  navigation = await import('../App/Navigation/navigation');
  store = (await import('../App/Store/store')).appStore;
  // The first run compiles the whole toolkit for Node, which takes a while.
}, 300_000);

afterAll(async () => {
  // Signing out stops all repeated requests.
  act(() => void store.dispatch(LoginTypes.logout('End of the test')));
  await until(shows('Log In'));
  act(() => app.unmount());
  await running.close();
  // The status bar gets its colour shortly after the last screen.
  await new Promise((resolve) => setTimeout(resolve, 500));
});

/** Signs in as Maya on the provider's page, and opens the address to which it redirects. */
async function signIn(): Promise<void> {
  const isPage = ({ type, props }: ReactTestInstance) =>
    String(type) === 'WebView' && props.source.uri.includes('/auth0/authorize');
  await press('Log In');
  await until(() => isFound(isPage));
  const { source, onNavigationStateChange } = app.root.find(isPage).props;
  const answer = await fetch(source.uri, {
    method: 'POST',
    headers: { 'content-type': 'application/x-www-form-urlencoded' },
    body: 'person=maya@courriel.example',
    redirect: 'manual',
  });
  await act(async () => onNavigationStateChange({ url: answer.headers.get('location') }));
}

test('a member signs in, writes to the nurse, and finds every screen', async () => {
  const complained = jest.spyOn(console, 'error');
  const { getRouteNames, navigate, reset } = navigation;
  act(() => {
    app = create(<App />);
  });

  await signIn();
  await until(shows('Recent Messages'));

  act(() => navigate('conversation', { channelId: HEADACHE }));
  const field = ({ props }: ReactTestInstance) => props.testID === 'input-bar' && props.onChangeText;
  await until(() => isFound(field));
  inspect('an open conversation');
  act(() => app.root.findAll(field)[0]?.props.onChangeText('It is better now'));
  await press('send-message-right-icon');
  await until(() => running.sandbox.world.chat.channels.get(HEADACHE)?.posts.at(-1)?.message === 'It is better now');
  await press('attach-file-right-icon');
  await until(shows('Camera'));
  // Waits for the nurse's answer, which would otherwise hide a question.
  await until(() => running.sandbox.world.chat.channels.get(HEADACHE)?.posts.at(-1)?.message !== 'It is better now');

  const { world } = running.sandbox;
  const episode = world.episodes.find(({ id }) => id === HEADACHE) as Episode;
  for (const question of asked) {
    const props = { ...question.props, member_app_fullscreen: question.fullscreen ?? {} };
    const { id, message } = say(world, episode, BOT, { ...question, props });
    // The form appears after its question, and its code is loaded with the first one.
    await until(() => isFound(({ props }) => props.question?.id === id && props.disabled === false), message);
    await until(() => !isFound(({ type }) => typeof type === 'function' && type.name === 'LateSpinner'), message);
    inspect(message);
  }

  for (const name of getRouteNames()) {
    act(() => reset({ index: 0, routes: [{ name }] }));
    await act(async () => new Promise((resolve) => setTimeout(resolve, 20)));
    // This button replaces a screen whose code fails to load.
    if (isFound(({ props }) => props.testID === 'loadScreenAgain')) throw new Error(`No screen: ${name}`);
    inspect(name);
  }
  expect(complained.mock.calls).toEqual([]);
}, 120_000);
