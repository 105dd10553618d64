import { mkdirSync, rmSync, writeFileSync } from 'node:fs';
import { AccessibilityInfo, Dimensions, Modal } from 'react-native';
import { act, type ReactTestInstance } from 'react-test-renderer';
import { RootScreens, type TabName } from '../App/Navigation/routes';
import { allQuestions, HEADACHE, type PhoneApp, startPhoneApp } from '../sandbox/phoneApp';
import { drawn } from './draw';
import { faultsIn } from './faults';
import { type Box, layOut, type Phone } from './layOut';
import { answers, parametersAt, posts, type Step, windowsAbove } from './places';

declare const phone: Phone & { name: string };

const FOLDER = `build/layouts/${phone.name}`;
/** `SCREENS=profile,legal npm test layouts` looks only at these. */
const chosen = process.env.SCREENS?.split(',');

let app: PhoneApp;

beforeAll(async () => {
  rmSync(FOLDER, { recursive: true, force: true });
  mkdirSync(FOLDER, { recursive: true });
  const size = { scale: 3, fontScale: 1, ...phone };
  Dimensions.set({ window: size, screen: size } as never);
  // Otherwise each question would take a second to move in.
  jest.spyOn(AccessibilityInfo, 'isReduceMotionEnabled').mockResolvedValue(true);
  app = await startPhoneApp();
}, 300_000);

afterAll(() => app.end());

const told = new WeakMap<ReactTestInstance, string>();

/** Tells each view its size, as phones do. Returns whether one of them has changed. */
function tellSizes({ element, props, children, layout }: Box): boolean {
  const { onLayout, onContentSizeChange } = props;
  const content = children[0];
  const news = JSON.stringify([layout, content?.width, content?.height]);
  const isNew = Boolean(onLayout || onContentSizeChange) && told.get(element) !== news;
  if (isNew) {
    told.set(element, news);
    onLayout?.({ nativeEvent: { layout }, persist() {} });
    if (String(element.type) === 'RCTScrollView') onContentSizeChange?.(content?.width ?? 0, content?.height ?? 0);
  }
  return children.map(tellSizes).includes(true) || isNew;
}

/** Pages inside of the app load at once. */
function loadPages(): void {
  for (const page of app.page().findAll(({ type }) => String(type) === 'WebView')) {
    if (told.has(page)) continue;
    told.set(page, 'loaded');
    page.props.onLoadEnd?.({ nativeEvent: { url: page.props.source?.uri } });
  }
}

const opened = new WeakSet<ReactTestInstance>();

/** Tells windows that they have closed. On iPhones, the next one waits for that. */
function tellClosings(): void {
  for (const window of app.page().findAllByType(Modal)) {
    if (window.props.visible !== false) opened.add(window);
    else if (opened.delete(window)) window.props.onDismiss?.();
  }
}

/** Where everything is, and how visible. */
const pictureOf = ({ left, top, style, children }: Box): string =>
  `${left},${top},${Number(style.opacity)}${children.map(pictureOf)}`;

let lastPicture = '';
function isMoving(boxes: Box[]): boolean {
  const picture = boxes.map(pictureOf).join();
  const hasMoved = picture !== lastPicture;
  lastPicture = picture;
  return hasMoved;
}

const openWindows = () => app.page().findAll(({ type, props }) => String(type) === 'Modal' && props.visible !== false);

const isLoading = () =>
  app.isFound(({ type }) => typeof type === 'function' && type.name === 'LateSpinner') ||
  app.isFound(({ type }) => String(type) === 'ActivityIndicator');

const LONGEST_WAIT_MILLISECONDS = 1700;

/** Waits until nothing changes any more. Returns the screen, and the windows above it. */
async function settled(patience: number): Promise<Box[]> {
  const start = Date.now();
  for (let quietRounds = 0; ; ) {
    await act(async () => new Promise((resolve) => setTimeout(resolve, 30)));
    const boxes = [app.page(), ...openWindows()].map((element) => layOut(element, phone));
    let hasChanged = false;
    await act(async () => {
      loadPages();
      tellClosings();
      hasChanged = boxes.map(tellSizes).includes(true);
    });
    quietRounds = (patience > 0 && isMoving(boxes)) || hasChanged || isLoading() ? 0 : quietRounds + 1;
    const waited = Date.now() - start;
    if ((quietRounds >= 3 && waited >= patience) || waited > LONGEST_WAIT_MILLISECONDS) return boxes;
  }
}

const faults: string[] = [];

/** Draws what is on the screen, and adds its faults to the list. */
async function look(name: string, patience = 0): Promise<void> {
  for (const [index, box] of (await settled(patience)).entries()) {
    const title = index > 0 ? `${name}, window ${index}` : name;
    writeFileSync(`${FOLDER}/${title.replaceAll('/', ' ')}.svg`, drawn(box));
    faults.push(...faultsIn(box, phone).map((fault) => `${title}: ${fault}`));
  }
}

/** Some widgets of the tabs appear only after a while. */
const PATIENCE_WITH_TABS = 1500;
/** Sheets open, and searches start, after a short while. */
const PATIENCE_WITH_STEPS = 400;
const isTab = (name: string) => Object.values(RootScreens).includes(name as TabName);

/** Screens that stay above all others until they are told to go. */
const ENDINGS: Record<string, string> = { applock: 'UNLOCK', incomingCall: 'DISMISS_CALL', videoCall: 'DISMISS_CALL' };

async function open(name: string, params?: object): Promise<void> {
  const today = { name: 'todayTab' };
  const routes = isTab(name) ? [{ name, params }] : [today, { name, params }];
  act(() => app.navigation.reset({ index: routes.length - 1, routes } as never));
}

const MAYA = '7001';

const wordsIn = (element: ReactTestInstance): string =>
  element.children.map((child) => (typeof child === 'string' ? child : wordsIn(child))).join('');

async function take(step: Step): Promise<void> {
  if (typeof step === 'string') return app.press(step);
  if ('write' in step) {
    const fields = (openWindows().at(-1) ?? app.page()).findAll(({ type }) => String(type) === 'TextInput');
    return act(async () => fields.at(-1)?.props.onChangeText(step.write));
  }
  const names = Object.values(step);
  const isButton = (element: ReactTestInstance) => element.props.onPress && names.includes(wordsIn(element));
  await app.until(() => app.isFound(isButton), names.join(' or '));
  await act(async () => app.page().findAll(isButton).at(-1)?.props.onPress({}));
}

/** Opens a conversation, and looks at it after the last step. */
async function lookAfter(steps: Step[], begin: () => Promise<string>): Promise<void> {
  await open('conversation', { channelId: HEADACHE });
  const name = await begin();
  for (const step of steps) await take(step);
  await look(
    [name, ...steps.map((step) => (typeof step === 'string' ? step : Object.values(step)[0]))].join(' › '),
    PATIENCE_WITH_STEPS,
  );
}

test('every text and control has its room', async () => {
  app.open();
  await app.signIn();
  // Until then, the start of the app would still change the screen.
  await app.until(app.shows(app.I18n.t('HomeScreen.recentMessages.title')));

  const parameters = parametersAt(app.url);
  const isChosen = (name: string) => chosen?.includes(name) ?? true;
  for (const name of app.navigation.getRouteNames().filter(isChosen)) {
    await open(name, parameters[name]);
    await look(name, isTab(name) ? PATIENCE_WITH_TABS : 0);
    const ending = ENDINGS[name];
    if (ending) act(() => app.navigation.navigationRef.dispatch({ type: ending }));
  }

  for (const [name, ...presses] of windowsAbove.filter(([name]) => isChosen(name))) {
    await open(name, parameters[name]);
    await settled(0);
    for (const press of presses) await app.press(press, app.I18n.t(press as never));
    await look([name, ...presses].join(' › '));
  }

  if (isChosen('wellBeingIndex')) {
    const { wellBeing } = app.sandbox.world;
    const [assessments = []] = wellBeing.values();
    wellBeing.set(MAYA, assessments);
    await open('wellBeingIndex');
    await look('wellBeingIndex with a score');
  }

  if (isChosen('questions')) {
    await open('conversation', { channelId: HEADACHE });
    for (const question of allQuestions) await look(await app.ask(question));
  }
  if (isChosen('answers')) for (const [question, ...steps] of answers) await lookAfter(steps, () => app.ask(question));

  if (isChosen('posts')) {
    for (const [post, ...steps] of posts) {
      await lookAfter(steps, async () => {
        const { id, message } = app.write(post);
        await app.until(() => app.isFound(({ props }) => props.post?.id === id), message);
        return `Post, ${message}`;
      });
    }
  }
  expect(faults).toEqual([]);
}, 600_000);
