import { Platform, StyleSheet } from 'react-native';
import { act, type ReactTestInstance } from 'react-test-renderer';
import { allQuestions, HEADACHE, type PhoneApp, startPhoneApp } from './phoneApp';

let app: PhoneApp;

/** Elements with any other role sound like plain text on iPhones, and can't be adjusted. */
const knownToIphones = /^(adjustable|button|checkbox|header|heading|image|img|link|radio|switch|text)$/;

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
    'An element whose role iPhones don’t know',
    ({ type, props }) =>
      Platform.OS === 'ios' &&
      String(type) === 'View' &&
      props.accessible &&
      !knownToIphones.test(props.role ?? props.accessibilityRole ?? 'text'),
  ],
  [
    'A picture at which screen readers stop, but have nothing to say',
    ({ type, props }) => String(type) === 'Image' && props.alt === '',
  ],
  [
    'A bold text in a font without bold letters',
    ({ type, props }) => String(type) === 'Text' && StyleSheet.flatten(props.style)?.fontWeight === 'bold',
  ],
];

function inspect(screen: string): void {
  for (const [fault, hasFault] of faults) if (app.isFound(hasFault)) throw new Error(`${fault}: ${screen}`);
}

beforeAll(async () => {
  app = await startPhoneApp();
  // The first run compiles the whole toolkit for Node, which takes a while.
}, 300_000);

afterAll(() => app.end());

test('a member signs in, writes to the nurse, and finds every screen', async () => {
  const complained = jest.spyOn(console, 'error');
  const { isFound, press, shows, until } = app;
  const { getRouteNames, navigate, reset } = app.navigation;
  const messages = () => app.sandbox.world.chat.channels.get(HEADACHE)?.posts.map(({ message }) => message) ?? [];
  app.open();

  await app.signIn();
  await until(shows('Recent Messages'));

  act(() => navigate('conversation', { channelId: HEADACHE }));
  const field = ({ props }: ReactTestInstance) => props.testID === 'input-bar' && props.onChangeText;
  await until(() => isFound(field));
  inspect('an open conversation');
  act(() => app.page().findAll(field)[0]?.props.onChangeText('It is better now'));
  await press('send-message-right-icon');
  await until(() => messages().includes('It is better now'));
  await press('attach-file-right-icon');
  await until(shows('Camera'));
  // Waits for the nurse's answer, which would otherwise hide a question.
  await until(() => messages().at(-1) !== 'It is better now');

  for (const question of allQuestions) inspect(await app.ask(question));

  for (const name of getRouteNames()) {
    act(() => reset({ index: 0, routes: [{ name }] }));
    await act(async () => new Promise((resolve) => setTimeout(resolve, 20)));
    // This button replaces a screen whose code fails to load.
    if (isFound(({ props }) => props.testID === 'loadScreenAgain')) throw new Error(`No screen: ${name}`);
    inspect(name);
  }
  expect(complained.mock.calls).toEqual([]);
}, 120_000);
