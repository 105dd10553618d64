type Rectangle = { x: number; y: number; width: number; height: number };

/** The pointer between anchor and bubble is 13 high. Below an anchor, it overlaps the anchor by 2. */
const ABOVE = 13;
const BELOW = 11;
const EDGE = 10;
/**
 * The distance from the middle of the pointer to the edge of the bubble, so that the pointer clears the rounded corner.
 */
const POINTER_AND_CORNER = 29;

const clamp = (value: number, least: number, most: number) => Math.max(least, Math.min(value, most));

/**
 * Places a bubble of this width above or below its anchor, wherever there is more room, and as close to the anchor's
 * middle as the window allows. The pointer never touches a rounded corner. `y` is the top of a bubble below the anchor,
 * or the bottom of one above it. The bubble is drawn 10 to the right of `x`.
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
