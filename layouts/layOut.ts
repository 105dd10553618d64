import { StyleSheet, type TextStyle, type ViewStyle } from 'react-native';
import type { ReactTestInstance } from 'react-test-renderer';
import type { Node, Yoga } from 'yoga-layout/load';
import { fileAt, type Line, linesOf, type Run } from './letters';

declare const yoga: Yoga;

/** The same settings as React Native has on a phone with three pixels to a point. */
const config = yoga.Config.create();
config.setPointScaleFactor(3);
config.setErrata(yoga.ERRATA_ALL);

export type Style = ViewStyle & TextStyle;

export type Phone = {
  width: number;
  height: number;
  /** The heights of the system's own bars. */
  top: number;
  bottom: number;
  fontScale?: number;
};

/** One view of a screen, with its place in the window. */
export type Box = {
  /** What React Native calls the view, such as "View", "Text" or "RCTScrollView". */
  type: string;
  element: ReactTestInstance;
  /** Kept, because an element forgets them when it leaves the screen. */
  props: ReactTestInstance['props'];
  style: Style;
  children: Box[];
  left: number;
  top: number;
  width: number;
  height: number;
  /** What React Native tells the view about its place in the surrounding one. */
  layout: { x: number; y: number; width: number; height: number };
  /** Only in texts and text fields. */
  runs?: Run[];
  lines?: Line[];
  /** Only in drawings: the properties of their parts. */
  shapes?: ReactTestInstance['props'][];
};

/** Styles whose values are words. Yoga has a number for each. */
const WORDS: Record<string, [setter: string, prefix: string]> = {
  alignContent: ['setAlignContent', 'ALIGN'],
  alignItems: ['setAlignItems', 'ALIGN'],
  alignSelf: ['setAlignSelf', 'ALIGN'],
  display: ['setDisplay', 'DISPLAY'],
  flexDirection: ['setFlexDirection', 'FLEX_DIRECTION'],
  flexWrap: ['setFlexWrap', 'WRAP'],
  justifyContent: ['setJustifyContent', 'JUSTIFY'],
  overflow: ['setOverflow', 'OVERFLOW'],
  position: ['setPositionType', 'POSITION_TYPE'],
};

const SIZES = /^(flex(Grow|Shrink|Basis)?|(min|max)?(width|height)|aspectRatio)$/i;
const GAPS: Record<string, string> = { gap: 'GUTTER_ALL', rowGap: 'GUTTER_ROW', columnGap: 'GUTTER_COLUMN' };

/** The edge that a style such as `paddingTop` or `left` is about. */
const edgeOf = (name: string) => `EDGE_${(name || 'all').toUpperCase()}`;

type Numbers = Record<string, number>;
type Setters = Record<string, (...values: unknown[]) => void>;

function setStyle(node: Node, style: object): void {
  const numbers = yoga as unknown as Numbers;
  const set = node as unknown as Setters;
  for (const [name, value] of Object.entries(style)) {
    const isSize = typeof value === 'number' || /^(auto|-?[\d.]+%)$/.test(value);
    const [, kind, edge = ''] = /^(margin|padding|border)(.*?)(Width)?$/.exec(name) ?? [];
    const word = WORDS[name];
    if (value === undefined || value === null) continue;
    if (word) {
      const number = numbers[`${word[1]}_${value.replace('nowrap', 'no-wrap').replace('-', '_').toUpperCase()}`];
      if (number !== undefined) set[word[0]]?.(number);
    } else if (!isSize) continue;
    else if (SIZES.test(name)) set[`set${name[0]?.toUpperCase()}${name.slice(1)}`]?.(value);
    else if (GAPS[name]) set.setGap?.(numbers[GAPS[name]], value);
    else if (name === 'inset') set.setPosition?.(yoga.EDGE_ALL, value);
    else if (numbers[edgeOf(name)] !== undefined) set.setPosition?.(numbers[edgeOf(name)], value);
    else if (kind && numbers[edgeOf(edge)] !== undefined)
      set[`set${kind[0]?.toUpperCase()}${kind.slice(1)}`]?.(numbers[edgeOf(edge)], value);
  }
}

const covering: Style = { position: 'absolute', top: 0, left: 0, right: 0, bottom: 0 };

/** How the phone itself lays out its own views. */
function ownStyle(type: string, { horizontal, stackPresentation }: Box['props'], { top }: Phone): Style {
  if (type === 'RCTScrollView')
    return { flexGrow: 1, flexShrink: 1, flexDirection: horizontal ? 'row' : 'column', overflow: 'scroll' };
  // iPhones show these as sheets.
  if (stackPresentation === 'modal') return { ...covering, marginTop: top + 10 };
  if (/^RNS(Modal)?Screen$/.test(type)) return covering;
  if (/^RNSScreen(Stack|Container|ContentWrapper|NavigationContainer)$/.test(type)) return { flex: 1 };
  if (/HeaderConfig/.test(type)) return { position: 'absolute' };
  if (/Switch/.test(type)) return { width: 51, height: 31 };
  if (type === 'ActivityIndicator') return { minWidth: 20, minHeight: 20 };
  return {};
}

/** The file of a picture that comes with the app. */
export const fileOf = (source: { testUri?: string } | undefined) =>
  source?.testUri?.endsWith('.png') && fileAt(source.testUri);

/** Pictures that come with the app are as large as their files. */
const sizeOf = ({ width, height }: Style = {}): Style => ({ width, height });

/** Drawings have their size in properties. */
const drawingSize = ({ bbWidth, bbHeight }: Record<string, unknown>): object => ({
  ...(bbWidth !== undefined && { width: Number(bbWidth) || bbWidth }),
  ...(bbHeight !== undefined && { height: Number(bbHeight) || bbHeight }),
});

const isHost = (it: ReactTestInstance | string): it is ReactTestInstance => typeof it !== 'string';

/** The views below an element, without the components that made them. */
const viewsIn = (element: ReactTestInstance): ReactTestInstance[] =>
  element.children.filter(isHost).flatMap((child) => (typeof child.type === 'string' ? [child] : viewsIn(child)));

function runsIn(element: ReactTestInstance, above: TextStyle): Run[] {
  return element.children.flatMap((child) => {
    if (typeof child === 'string') return [{ text: child, style: above }];
    if (typeof child.type !== 'string') return runsIn(child, above);
    return runsIn(child, { ...above, ...StyleSheet.flatten(child.props.style) });
  });
}

function textOf(type: string, element: ReactTestInstance, style: Style): Run[] | undefined {
  if (type === 'Text') return runsIn(element, style);
  if (type !== 'TextInput') return;
  const { value, defaultValue, placeholder } = element.props;
  return [{ text: value || defaultValue || placeholder || ' ', style }];
}

/** Texts grow with the letters that the member has chosen in the phone's settings. */
function scaled(style: TextStyle, props: Box['props'], { fontScale = 1 }: Phone): TextStyle {
  const by = props.allowFontScaling === false ? 1 : Math.min(fontScale, props.maxFontSizeMultiplier || fontScale);
  if (by === 1) return style;
  const { fontSize = 14, lineHeight } = style;
  return { ...style, fontSize: fontSize * by, ...(lineHeight && { lineHeight: lineHeight * by }) };
}

type Measured = Omit<Box, 'children'> & { node: Node; children: Measured[] };

function boxOf(element: ReactTestInstance, phone: Phone): Measured {
  const type = String(element.type);
  const { props } = element;
  const given: Style = { ...ownStyle(type, props, phone), ...StyleSheet.flatten(props.style) };
  const style: Style = {
    ...(type === 'Image' && sizeOf(props.source)),
    ...(type.startsWith('RNSVGSvgView') && drawingSize(props)),
    ...given,
  };
  const node = yoga.Node.create(config);
  setStyle(node, style);
  const runs = textOf(type, element, style)?.map((run) => ({ ...run, style: scaled(run.style, props, phone) }));
  const size = { width: 0, height: 0 };
  const nowhere = { left: 0, top: 0, ...size, layout: { x: 0, y: 0, ...size } };
  const box: Measured = { type, element, props, style, node, runs, children: [], ...nowhere };
  if (runs) {
    node.setMeasureFunc((room, mode) => {
      const lines = linesOf(runs, mode === yoga.MEASURE_MODE_UNDEFINED ? Infinity : room, mostLines(type, props));
      const widest = Math.ceil(Math.max(0, ...lines.map(({ width }) => width)));
      return {
        width:
          mode === yoga.MEASURE_MODE_EXACTLY
            ? room
            : mode === yoga.MEASURE_MODE_AT_MOST
              ? Math.min(room, widest)
              : widest,
        height: lines.reduce((sum, { height }) => sum + height, 0),
      };
    });
    return box;
  }
  if (type.startsWith('RNSVGSvgView')) {
    box.shapes = element.findAll((part) => /^RNSVG(Path|Circle)$/.test(String(part.type))).map((part) => part.props);
    return box;
  }
  let views = viewsIn(element).filter(isShown);
  if (type === 'RCTScrollView' || isStack(type)) views = views.slice(-1);
  box.children = views.map((view) => boxOf(view, phone));
  if (type === 'RCTScrollView') {
    const [content] = box.children;
    if (content) {
      content.style = {
        ...(props.horizontal && { flexDirection: 'row' }),
        ...StyleSheet.flatten(props.contentContainerStyle),
      };
      setStyle(content.node, content.style);
    }
  }
  for (const [index, child] of box.children.entries()) node.insertChild(child.node, index);
  return box;
}

const mostLines = (type: string, { numberOfLines, multiline }: { numberOfLines?: number; multiline?: boolean }) =>
  type === 'TextInput' && !multiline ? 1 : numberOfLines || Infinity;

/** Windows are laid out by themselves. */
const isShown = ({ type, props }: ReactTestInstance) => String(type) !== 'Modal' && props.activityState !== 0;

/** Of several screens, one above the other, only the top one is looked at. */
const isStack = (type: string) => /^RNSScreen(Stack|Container)$/.test(type);

export const isControl = ({ type, props }: Box) =>
  Boolean(type === 'Text' ? props.onPress : props.onClick) || /Switch|Slider|TextInput/.test(type);

/** All that can be read in a box. */
export const textIn = (box: Box): string =>
  box.runs?.map(({ text }) => text).join('') ?? box.children.map(textIn).filter(Boolean).join(' ');

/** Gives each box its place in the window, and each text its lines. */
function place(box: Measured, left: number, top: number): void {
  const layout = box.node.getComputedLayout();
  const { width, height } = layout;
  box.layout = { x: layout.left, y: layout.top, width, height };
  const [x, y] = movedBy(box.style);
  Object.assign(box, { left: left + layout.left + x, top: top + layout.top + y, width, height });
  if (box.runs) {
    const sides = [yoga.EDGE_LEFT, yoga.EDGE_RIGHT].map(
      (edge) => box.node.getComputedPadding(edge) + box.node.getComputedBorder(edge),
    );
    const room = layout.width - (sides[0] ?? 0) - (sides[1] ?? 0);
    box.lines = linesOf(box.runs, room, mostLines(box.type, box.props));
  }
  for (const child of box.children) place(child, box.left, box.top);
  if (isUpsideDown(box.style)) for (const child of box.children) turn(child, 2 * box.top + box.height);
}

export function movedBy({ transform }: Style): [x: number, y: number] {
  const moves = Array.isArray(transform) ? transform : [];
  const sum = (name: string) => moves.reduce((all, move) => all + (Number(move?.[name]) || 0), 0);
  return [sum('translateX'), sum('translateY')];
}

/** In degrees and times. Lists that are turned upside down keep their size. */
export function turnAndScale({ transform }: Style): { turn: number; scale: number } {
  const moves = Array.isArray(transform) ? transform : [];
  return {
    turn: moves.reduce((sum, move) => sum + (Number.parseFloat(move?.rotate) || 0), 0),
    scale: moves.reduce((product, move) => product * Math.abs(Number(move?.scale) || 1), 1),
  };
}

/** Lists that begin at their end are turned upside down, and each of their rows once more. */
const isUpsideDown = ({ transform }: Style) =>
  Array.isArray(transform) && transform.some((it) => [it?.scaleY, it?.scale].includes(-1));

function turn(box: Box, sum: number): void {
  box.top = sum - box.top - box.height;
  for (const child of box.children) turn(child, sum);
}

/** Lays out a view and all that is in it, as React Native does on a phone. */
export function layOut(element: ReactTestInstance, phone: Phone): Box {
  const { width, height } = phone;
  const box = boxOf(element, phone);
  box.node.setWidth(width);
  box.node.setHeight(height);
  box.node.calculateLayout(width, height, yoga.DIRECTION_LTR);
  place(box, 0, 0);
  box.node.freeRecursive();
  return box;
}
