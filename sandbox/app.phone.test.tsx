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
/** Bundles are built at the same time. */
const PATIENCE = 20_000;

let running: RunningSandbox;
let app: ReactTestRenderer;
let App: typeof import('../App/App').App;
let navigation: typeof import('../App/Navigation/navigation');
let store: typeof import('../App/Store/store').appStore;

const isFound = (match: (element: ReactTestInstance) => boolean) => app.root.findAll(match).length > 0;
const shows = (text: string) => () => isFound(({ props }) => [props.children].flat().includes(text));

/** One of each kind that fills the screen, and of each way to dress it up. */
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

/** What browsers forgive. */
const faults: [string, (element: ReactTestInstance) => boolean][] = [
  [
    'A text outside of all texts, which ends the app',
    ({ type, children }) =>
      typeof type === 'string' && String(type) !== 'Text' && children.some((it) => typeof it === 'string'),
  ],
  [
    'A button that nobody who listens knows for one',
    ({ type, props }) =>
      String(type) === 'View' &&
      Boolean(props.onClick && !props.role && !props.accessibilityRole) &&
      props.accessible !== false &&
      props.focusable !== false,
  ],
  [
    'A bold text in a typeface that has no bold letters',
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
  throw new Error(`This never came: ${what}. There was: ${[...new Set(seen)].join(' | ')}`);
}

async function press(name: string): Promise<void> {
  const isButton = ({ props }: ReactTestInstance) =>
    typeof props.onPress === 'function' && [props.title, props['aria-label'], props.testID].includes(name);
  await until(() => isFound(isButton), name);
  await act(async () => app.root.findAll(isButton)[0]?.props.onPress({}));
}

beforeAll(async () => {
  running = await startSandbox();
  // The settings take the page's address for the sandbox's.
  Object.assign(globalThis, { fetch: (globalThis as Real).nodeFetch, location: { origin: running.url } });
  ({ App } = await import('../App/App'));
  navigation = await import('../App/Navigation/navigation');
  store = (await import('../App/Store/store')).appStore;
  // The first time, all of the toolkit is translated for Node.
}, 300_000);

afterAll(async () => {
  // Nothing is left that looks for news.
  act(() => void store.dispatch(LoginTypes.logout('End of the test')));
  await until(shows('Log In'));
  act(() => app.unmount());
  await running.close();
  // The colour of the status bar follows the last screen a little later.
  await new Promise((resolve) => setTimeout(resolve, 500));
});

/** Chooses Maya on the provider's page, as a browser would, and follows where that leads. */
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
  // Her answer would push a question aside.
  await until(() => running.sandbox.world.chat.channels.get(HEADACHE)?.posts.at(-1)?.message !== 'It is better now');

  const { world } = running.sandbox;
  const episode = world.episodes.find(({ id }) => id === HEADACHE) as Episode;
  for (const question of asked) {
    const props = { ...question.props, member_app_fullscreen: question.fullscreen ?? {} };
    const { id, message } = say(world, episode, BOT, { ...question, props });
    // The form comes in after its question, and its code at the first of them.
    await until(() => isFound(({ props }) => props.question?.id === id && props.disabled === false), message);
    await until(() => !isFound(({ type }) => typeof type === 'function' && type.name === 'LateSpinner'), message);
    inspect(message);
  }

  for (const name of getRouteNames()) {
    act(() => reset({ index: 0, routes: [{ name }] }));
    await act(async () => new Promise((resolve) => setTimeout(resolve, 20)));
    // In its place when its code can't be run.
    if (isFound(({ props }) => props.testID === 'loadScreenAgain')) throw new Error(`No screen: ${name}`);
    inspect(name);
  }
  expect(complained.mock.calls).toEqual([]);
}, 120_000);
