import { mkdirSync, rmSync, writeFileSync } from 'node:fs';
import { AccessibilityInfo, Dimensions, Modal } from 'react-native';
import { act, type ReactTestInstance } from 'react-test-renderer';
import { RootScreens, type TabName } from '../App/Navigation/routes';
import { type PhoneApp, startPhoneApp } from '../sandbox/phoneApp';
import { drawn, gallery } from './draw';
import { boxesIn, faultsIn } from './faults';
import { type Box, isControl, layOut, type Phone, textIn } from './layOut';
import { pending } from './pending';

declare const phone: Phone & { name: string };

const chosen = process.env.SCREENS?.split(',');

/** `SCREENS=profile,legal npm test layouts` looks only at these. */
export const isChosen = (name: string) => chosen?.includes(name) ?? true;

let app: PhoneApp;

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

const loaded = new WeakSet<ReactTestInstance>();

/** Pages and pictures load at once. Returns whether there were new ones. */
function load(): boolean {
  const late = app
    .page()
    .findAll((it) => /^(WebView|Image)$/.test(String(it.type)) && !loaded.has(it))
    .filter(({ props }) => props.onLoad || props.onLoadEnd);
  for (const element of late) {
    loaded.add(element);
    const { source, onLoad, onLoadEnd } = element.props;
    onLoad?.({ nativeEvent: { source } });
    onLoadEnd?.({ nativeEvent: { url: source?.uri } });
  }
  return late.length > 0;
}

const opened = new WeakSet<ReactTestInstance>();

/** Tells windows that they have closed. On iPhones, the next one waits for that. Returns whether one has closed. */
function tellClosings(): boolean {
  const windows = app.page().findAllByType(Modal);
  const closed = windows.filter(({ props }) => props.visible === false).filter((window) => opened.delete(window));
  for (const { props } of closed) props.onDismiss?.();
  for (const window of windows) if (window.props.visible !== false) opened.add(window);
  return closed.length > 0;
}

/** Waits until nothing changes any more. Returns the screen, and the windows above it. */
export async function settled(): Promise<Box[]> {
  for (;;) {
    await app.until(() => pending.size === 0, 'an end of all changes');
    const windows = app.page().findAll(({ type, props }) => String(type) === 'Modal' && props.visible !== false);
    const layers = [app.page(), ...windows].map((element) => layOut(element, phone));
    let hasNews = false;
    await act(async () => {
      hasNews = [load(), tellClosings(), ...layers.map(tellSizes)].includes(true);
    });
    if (!hasNews) return layers;
  }
}

const drawings = new Map<string, string>();
const faults: string[] = [];

/** These screens only show that the app is busy. */
const WAITING = ['loading', 'videoCall', 'accountLinking'];

/** Draws what is on the screen, and notes its faults. */
export async function look(name: string): Promise<void> {
  const layers = await settled();
  drawings.set(name, drawn(layers));
  faults.push(...layers.flatMap((layer) => faultsIn(layer, phone)).map((fault) => `${name}: ${fault}`));
  const isLoading = layers.flatMap(boxesIn).some(({ type }) => type === 'ActivityIndicator');
  if (isLoading && !WAITING.includes(name)) faults.push(`${name}: still loads something`);
}

const isTab = (name: string) => Object.values(RootScreens).includes(name as TabName);

/** Opens a screen above Today, or a tab. */
export async function open(name: string, params?: object): Promise<void> {
  const routes = isTab(name) ? [{ name, params }] : [{ name: 'todayTab' }, { name, params }];
  act(() => app.navigation.reset({ index: routes.length - 1, routes } as never));
  await settled();
  const front = app.navigation.getCurrentRouteName();
  if (front !== name) faults.push(`${name}: didn't open, but ${front}`);
}

/** Presses the first button with such a test id, label or text. Members can only press what is in front. */
export async function press(...names: (string | RegExp)[]): Promise<void> {
  const layers = await settled();
  const before = drawn(layers);
  const buttons = boxesIn(layers.at(-1) as Box).filter(isControl);
  const namesOf = (button: Box) => [button.props.testID, button.props['aria-label'], textIn(button)].filter(Boolean);
  const isWanted = (name: string) => names.some((it) => (typeof it === 'string' ? it === name : it.test(name)));
  const button = buttons.find((it) => namesOf(it).some(isWanted));
  if (!button)
    throw new Error(`Not found: ${names.join(' or ')}. The buttons were: ${buttons.flatMap(namesOf).join(' | ')}`);
  await act(async () => (button.props.onClick ?? button.props.onPress)({}));
  if (drawn(await settled()) === before) throw new Error(`Nothing happened when ${names.join(' or ')} was pressed`);
}

/** Writes into the last text field. */
export async function write(text: string): Promise<void> {
  const fields = boxesIn((await settled()).at(-1) as Box).filter(({ type }) => type === 'TextInput');
  await act(async () => fields.at(-1)?.props.onChangeText(text));
}

function save(folder: string): void {
  rmSync(folder, { recursive: true, force: true });
  mkdirSync(folder, { recursive: true });
  const files = [...drawings].map(([title, drawing]) => [`${title.replaceAll('/', ' ')}.svg`, drawing] as const);
  for (const [file, drawing] of files) writeFileSync(`${folder}/${file}`, drawing);
  writeFileSync(`${folder}/index.html`, gallery(files.map(([file]) => file)));
}

/**
 * Signs Maya in on a phone, and fails if something has no room in one of the places that `visit` looks at. All drawings
 * are in `build/layouts`.
 */
export function checkLayouts(places: string, visit: (app: PhoneApp) => Promise<void>): void {
  test(`every text and control has its room: ${places}`, async () => {
    const size = { scale: 3, fontScale: 1, ...phone };
    Dimensions.set({ window: size, screen: size } as never);
    // Otherwise each question would take a second to move in.
    jest.spyOn(AccessibilityInfo, 'isReduceMotionEnabled').mockResolvedValue(true);
    app = await startPhoneApp();
    app.open();
    await app.signIn();
    // Until then, the start of the app would still change the screen.
    await app.until(app.shows(app.I18n.t('HomeScreen.recentMessages.title')));
    try {
      await visit(app);
    } finally {
      save(`build/layouts/${phone.name}/${places}`);
      await app.end();
    }
    expect(faults).toEqual([]);
  }, 600_000);
}
