import { AccessibilityInfo, Image, Platform } from 'react-native';
import { act, type ReactTestInstance } from 'react-test-renderer';
import { AppSessionTypes } from '../App/Core/state/appSession';
import { HEADACHE, type PhoneApp, startPhoneApp } from './phoneApp';
import { tension } from './world/chat/questions';

// Otherwise the app would still be loading screens when these tests are over.
jest.mock('../App/Navigation/lazyScreen', () => ({
  ...jest.requireActual('../App/Navigation/lazyScreen'),
  preloadScreens: () => new Promise(() => {}),
}));

// Otherwise each answer of the chat would tell the app that it isn't offline.
jest.mock('../App/Session/routines/returning', () => ({
  ...jest.requireActual('../App/Session/routines/returning'),
  *setIsConnectedIfDisconnected() {},
}));

const isIphone = Platform.OS === 'ios';
const { announceForAccessibilityWithOptions, addEventListener } = jest.mocked(AccessibilityInfo);

let app: PhoneApp;

const isNative = ({ type }: ReactTestInstance) => typeof type === 'string';
const labelOf = ({ props }: ReactTestInstance) => props['aria-label'] ?? props.accessibilityLabel;

const native = (match: (element: ReactTestInstance) => boolean) =>
  app.page().findAll((element) => isNative(element) && match(element));
const named = (label: string) => native((element) => labelOf(element) === label)[0]?.props;

/** What members hear while they swipe through an element, one stop after another. */
function heard(element: ReactTestInstance | string): string[] {
  if (typeof element === 'string') return [element];
  const isStop = isNative(element) && (String(element.type) === 'Text' || element.props.accessible);
  // Only Android also reads the names of other views.
  const label = isNative(element) && (isStop || !isIphone) && labelOf(element);
  if (isStop) return [label || element.children.flatMap(heard).join(' ')];
  return [...(label ? [label] : []), ...element.children.flatMap(heard)];
}

/** What the app has asked the system to say. */
const announced = () => announceForAccessibilityWithOptions.mock.calls.map(([text]) => text);

/** Opens a screen without any others below it. */
const open = (name: string, params?: object) =>
  act(() => app.navigation.reset({ index: 0, routes: [{ name, params }] }));
const openAbove = (name: string, params?: object) => act(() => app.navigation.navigate(name, params));

beforeAll(async () => {
  app = await startPhoneApp();
  app.open();
  await app.signIn();
  await app.until(app.shows('Recent Messages'));
}, 300_000);

afterAll(() => app.end());

beforeEach(() => announceForAccessibilityWithOptions.mockClear());

test('members can tell their own messages from the nurse’s', async () => {
  open('conversation', { channelId: HEADACHE });
  await app.until(app.shows('I will, thank you!'));
  expect(heard(app.page()).join('\n')).toContain('You\nI will, thank you!');
});

test('all open screens show that the phone is offline, but members hear it once', async () => {
  const text = app.I18n.t('Navigation.offlineWarning');
  const notices = () => native(({ props }) => props.children === text).length;
  const setIsConnected = (isConnected: boolean) =>
    act(() => void app.store.dispatch(AppSessionTypes.setIsConnected(isConnected)));
  open('serviceCategory');
  openAbove('conversation', { channelId: HEADACHE });
  setIsConnected(false);
  await app.until(() => notices() === 2);
  open('serviceCategory');
  await app.until(() => notices() === 1);
  setIsConnected(true);
  expect(announced()).toEqual([text]);
});

test('an error on a covered screen is read out when the member returns there, and only once', async () => {
  const text = app.I18n.t('ConversationScreen.genericError');
  const { goBack } = app.navigation.navigationRef;
  open('conversation', { channelId: 'of-somebody-else' });
  openAbove('contactUs');
  await app.until(app.shows(text));
  expect(announced()).toEqual([]);
  act(goBack);
  openAbove('contactUs');
  act(goBack);
  expect(announced()).toEqual([text]);
});

test('members hear that a challenge could not be loaded, once for each try', async () => {
  const text = app.I18n.t('error.page');
  open('wcChallenge', { id: 'unknown' });
  await app.until(app.shows(text));
  await app.until(() => !isIphone || announced().length > 0);
  await app.press(app.I18n.t('error.alert.tryAgain'));
  await app.until(app.shows(text));
  await app.until(() => !isIphone || announced().length > 1);
  // Android reads it out by itself.
  expect(announced()).toEqual(isIphone ? [text, text] : []);
});

test('a double tap selects the part of a picture that was read out, and a failure to send it is heard', async () => {
  const tellSize = (_address: string, tell: (width: number, height: number) => void) => tell(600, 800);
  jest.spyOn(Image, 'getSize').mockImplementation(tellSize as never);
  open('conversation', { channelId: HEADACHE });
  await app.ask(tension);
  await act(async () => {
    const layout = { x: 0, y: 0, width: 300, height: 400 };
    for (const { props } of native((element) => element.props.onLayout)) {
      props.onLayout({ nativeEvent: { layout }, persist() {} });
    }
  });

  const parts = () => named('Parts of the picture');
  const report = (actionName: string) =>
    act(async () => parts()?.onAccessibilityAction({ nativeEvent: { actionName } }));
  const current = () => [parts()?.accessibilityValue.text, parts()?.accessibilityState.selected];
  await report('increment');
  expect(current()).toEqual(['Left shoulder', false]);
  // iPhones don't report a double tap as an action.
  await (isIphone ? act(async () => parts()?.onAccessibilityTap()) : report('activate'));
  expect(current()).toEqual(['Left shoulder', true]);

  app.sandbox.faults.add({ method: 'POST', path: '/ca/chat/api/v4/posts', status: 503, times: 1 });
  await app.press('Next');
  await app.until(() => announced().length > 0);
  expect(announced()).toEqual(['Message not sent. Tap to retry.']);
});

test('a button doesn’t stay busy after loading', async () => {
  const title = app.I18n.t('VerifyEmailHelpScreen.resendEmailVerification');
  let description = '';
  /** Android keeps the last description until there are new words for it. */
  function describe() {
    const { accessibilityLabel, accessibilityState } =
      native(({ props }) => props.testID === 'emailVerificationResendRequestBtn')[0]?.props ?? {};
    description = [accessibilityLabel, accessibilityState?.busy && 'busy'].filter(Boolean).join(', ') || description;
    return description;
  }
  open('verifyEmailHelp');
  app.sandbox.faults.add({ method: 'POST', path: '/ca/tradwen/members/verify-email-intent', delayMs: 300, times: 1 });
  await app.press(title);
  await app.until(() => describe() === `${title}, busy`);
  await app.until(() => named('Okay') !== undefined);
  expect(describe()).toBe(title);
});

test('the controls of a call stay while a screen reader is on', async () => {
  open('videoCall');
  await app.until(() => named('Hang up') !== undefined);
  const isHidden = () => named('Hang up')?.accessibilityState.disabled;
  const [, tellReader] =
    addEventListener.mock.calls.findLast(([event]) => String(event) === 'screenReaderChanged') ?? [];
  const [showControls] = app
    .page()
    .findAll(({ props }) => props.onPress && props['aria-label'] === 'Show the controls');

  jest.useFakeTimers();
  const pass = (seconds: number) => act(async () => jest.advanceTimersByTime(seconds * 1000));
  await act(async () => showControls?.props.onPress());
  await pass(3);
  expect(isHidden()).toBe(true);
  await act(async () => tellReader?.(true as never));
  expect(isHidden()).toBe(false);
  await pass(60);
  expect(isHidden()).toBe(false);
  jest.useRealTimers();
});
