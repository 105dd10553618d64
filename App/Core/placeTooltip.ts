type Rectangle = { x: number; y: number; width: number; height: number };

/** The pointer between anchor and bubble is 13 high, and overlaps an anchor above it by 2. */
const ABOVE = 13;
const BELOW = 11;
const EDGE = 10;
/** From the pointer's middle to where the bubble's corner has ended its curve. */
const POINTER_AND_CORNER = 29;

const clamp = (value: number, least: number, most: number) => Math.max(least, Math.min(value, most));

/**
 * Where a bubble of this width goes: above or below its anchor, where there is more room, and as near to the anchor's
 * middle as the window lets it. Its pointer never stands on a rounded corner. `y` is the top of a bubble below the
 * anchor, and the bottom of one above. The bubble is drawn 10 to the right of `x`.
 */
export function placeTooltip(anchor: Rectangle, window: { width: number; height: number }, bubbleWidth: number) {
  const roomBelow = window.height - anchor.y - anchor.height;
  const isBelow = roomBelow >= anchor.y;
  const middle = anchor.x + anchor.width / 2;
  const furthest = window.width - bubbleWidth;
  const inWindow = clamp(middle - bubbleWidth / 2, EDGE, furthest - EDGE);
  const underPointer = clamp(inWindow, middle + POINTER_AND_CORNER - bubbleWidth, middle - POINTER_AND_CORNER);
  return {
    x: clamp(underPointer, 0, furthest) - EDGE,
    y: isBelow ? anchor.y + anchor.height + BELOW : anchor.y - ABOVE,
  };
}
