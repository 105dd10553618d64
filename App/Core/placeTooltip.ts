type Rectangle = { x: number; y: number; width: number; height: number };

/** The pointer between anchor and bubble is 13 high, and overlaps an anchor above it by 2. */
const ABOVE = 13;
const BELOW = 11;
const EDGE = 10;

/**
 * Where a bubble of this width goes: on the side of its anchor that has more room, as near to its middle as the window
 * lets it. `y` is the bubble's top below the anchor, and its bottom above it. The bubble is drawn 10 to the right of `x`.
 */
export function placeTooltip(anchor: Rectangle, window: { width: number; height: number }, bubbleWidth: number) {
  const roomBelow = window.height - anchor.y - anchor.height;
  const isBelow = roomBelow >= anchor.y;
  const centred = anchor.x + (anchor.width - bubbleWidth) / 2;
  const furthest = Math.max(window.width - bubbleWidth - EDGE, 0);
  return {
    x: Math.min(Math.max(centred, Math.min(EDGE, furthest)), furthest) - EDGE,
    y: isBelow ? anchor.y + anchor.height + BELOW : anchor.y - ABOVE,
  };
}
