import { mkdirSync, rmSync, writeFileSync } from 'node:fs';
import { AccessibilityInfo, Dimensions, Modal } from 'react-native';
import { act, type ReactTestInstance } from 'react-test-renderer';
import { RootScreens, type TabName } from '../App/Navigation/routes';
import { type PhoneApp, startPhoneApp } from '../sandbox/phoneApp';
import { drawn, gallery } from './draw';
import { faultsIn } from './faults';
import { type Box, layOut, type Phone } from './layOut';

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

export const openWindows = () =>
  app.page().findAll(({ type, props }) => String(type) === 'Modal' && props.visible !== false);

const isLoading = () =>
  app.isFound(({ type }) => typeof type === 'function' && type.name === 'LateSpinner') ||
  app.isFound(({ type }) => String(type) === 'ActivityIndicator');

const LONGEST_WAIT_MILLISECONDS = 1700;

/** Waits until nothing changes any more. Returns the screen, and the windows above it. */
export async function settled(patience = 0): Promise<Box[]> {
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

const drawings = new Map<string, string>();
const faults: string[] = [];

/** Draws what is on the screen, and notes its faults. With `patience`, also what appears after a while. */
export async function look(name: string, patience = 0): Promise<void> {
  for (const [index, box] of (await settled(patience)).entries()) {
    const title = index > 0 ? `${name}, window ${index}` : name;
    drawings.set(title, drawn(box));
    faults.push(...faultsIn(box, phone).map((fault) => `${title}: ${fault}`));
  }
}

export const isTab = (name: string) => Object.values(RootScreens).includes(name as TabName);

/** Opens a screen above Today, or a tab. */
export function open(name: string, params?: object): void {
  const routes = isTab(name) ? [{ name, params }] : [{ name: 'todayTab' }, { name, params }];
  act(() => app.navigation.reset({ index: routes.length - 1, routes } as never));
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
    }
    await app.end();
    expect(faults).toEqual([]);
  }, 600_000);
}
