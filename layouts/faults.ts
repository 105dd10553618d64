import { type Box, isControl, movedBy, type Phone, textIn } from './layOut';
import { widestWord } from './letters';

type Area = {
  left: number;
  top: number;
  right: number;
  bottom: number;
};

/** Sizes are rounded to the phone's pixels, and letters are measured without their finest corrections. */
const TOLERANCE = 2;

const nameOf = (box: Box) =>
  box.type === 'Text' || textIn(box)
    ? `“${textIn(box).slice(0, 60)}”`
    : `The button ${box.props.testID ?? box.props['aria-label'] ?? ''}`;

/** Where the member can see a box, after scrolling if need be. */
function areaInside(box: Box, area: Area): Area {
  const { left, top, width, height, type, style, children } = box;
  if (type === 'RCTScrollView') {
    const content = children[0] ?? box;
    // Whatever hides an edge of the list also hides the end of its content.
    return {
      left: Math.min(left, content.left) + Math.max(0, area.left - left),
      right: Math.max(left + width, content.left + content.width) - Math.max(0, left + width - area.right),
      top: Math.min(top, content.top) + Math.max(0, area.top - top),
      bottom: Math.max(top + height, content.top + content.height) - Math.max(0, top + height - area.bottom),
    };
  }
  // Such as a sheet that members pull up: what is outside of the window comes in with it.
  if (movedBy(style).some(Boolean)) return { left: -Infinity, top: -Infinity, right: Infinity, bottom: Infinity };
  if (style.overflow !== 'hidden') return area;
  return {
    left: Math.max(area.left, left),
    right: Math.min(area.right, left + width),
    top: Math.max(area.top, top),
    bottom: Math.min(area.bottom, top + height),
  };
}

/** Where a text begins and ends. Its box can be wider, and even reach beyond the screen. */
function endsOf({ left, width, lines = [], style }: Box): [start: number, end: number] {
  const widest = Math.min(width, Math.max(0, ...lines.map((line) => line.width)));
  const share = { center: 0.5, right: 1 }[String(style.textAlign)] ?? 0;
  const start = left + share * (width - widest);
  return [start, start + widest];
}

function faultOf(box: Box, seen: Area): string | undefined {
  const { left, top, width, height, runs, lines = [] } = box;
  if (width < 1 || height < 1) return 'has no room';
  // Buttons may reach beyond the window, such as the grey area around a sheet. Their texts are looked at by themselves.
  if (box.type !== 'Text') {
    const [x, y] = [left + width / 2, top + height / 2];
    const isSeen = x > seen.left && x < seen.right && y > seen.top && y < seen.bottom;
    return isSeen || textIn(box) ? undefined : 'is cut off, and nobody can scroll to it';
  }
  const [start, end] = endsOf(box);
  if (start < seen.left - TOLERANCE || end > seen.right + TOLERANCE) return 'is cut off at its side';
  if (top < seen.top - TOLERANCE || top + height > seen.bottom + TOLERANCE)
    return 'is cut off, and nobody can scroll to it';
  if (runs && widestWord(runs) > width + TOLERANCE) return 'has less room than its longest word';
  if (lines.reduce((sum, line) => sum + line.height, 0) > height + TOLERANCE) return 'is higher than its room';
}

const isHidden = ({ style }: Box) => style.display === 'none' || style.opacity === 0;

/** Lists that show only a part of their content, although the screen ends in empty space. */
function squeezed(root: Box, end: number): string[] {
  const boxes = boxesIn(root);
  const lowest = Math.max(
    0,
    ...boxes.filter((box) => box.runs || isControl(box)).map(({ top, height }) => top + height),
  );
  const missing = (list: Box) => (list.children[0]?.height ?? 0) - list.height;
  return boxes
    .filter((list) => list.type === 'RCTScrollView' && !list.props.horizontal && textIn(list))
    .filter((list) => missing(list) > 10 && end - lowest > missing(list))
    .map((list) => `“${textIn(list).slice(0, 60)}” is cut off, although there is room`);
}

/** A box and all others in it that members can see. */
export const boxesIn = (box: Box): Box[] => (isHidden(box) ? [] : [box, ...box.children.flatMap(boxesIn)]);

/** What a member couldn't read or press on this screen. */
export function faultsIn(root: Box, { width, height, top, bottom }: Phone): string[] {
  const faults: string[] = [];
  const visit = (box: Box, seen: Area) => {
    if (isHidden(box)) return;
    const isText = box.type === 'Text' && textIn(box).trim() !== '';
    const fault = isText || isControl(box) ? faultOf(box, seen) : undefined;
    if (fault) faults.push(`${nameOf(box)} ${fault}`);
    const inside = areaInside(box, seen);
    for (const child of box.children) visit(child, inside);
  };
  // The phone's own bars lie above the app.
  visit(root, { left: 0, right: width, top, bottom: height - bottom });
  return [...faults, ...squeezed(root, height - bottom)];
}
