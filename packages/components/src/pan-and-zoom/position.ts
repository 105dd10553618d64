import type { Point, ZoomBounds } from './PanAndZoom.types';

/** The zoom, and the distance from the middle of the window to the middle of the content. */
export type Position = Point & { scale: number };

const between = (least: number, value: number, most: number) => Math.min(Math.max(value, least), most);

/** Moves the content back into the window, so that no more empty space is visible than necessary. */
export function keepInView({ scale, x, y }: Position, bounds: ZoomBounds): Position {
  const { crop, content, minimumZoomScale, maximumZoomScale } = bounds;
  const allowed = between(minimumZoomScale, scale, maximumZoomScale);
  const hidden = (whole: number, shown: number) => Math.max(0, ((whole * allowed) / maximumZoomScale - shown) / 2);
  const across = hidden(content.width, crop.width);
  const down = hidden(content.height, crop.height);
  return { scale: allowed, x: between(-across, x, across), y: between(-down, y, down) };
}

/** Zooms around a point, which stays in place. The point is relative to the middle of the window. */
export function zoomAround({ x, y }: Point, factor: number, from: Position, bounds: ZoomBounds): Position {
  const scale = between(bounds.minimumZoomScale, from.scale * factor, bounds.maximumZoomScale);
  const ratio = scale / from.scale;
  return keepInView({ scale, x: x - (x - from.x) * ratio, y: y - (y - from.y) * ratio }, bounds);
}

/** Converts a point in the window to a point in the content at its largest size. */
export function pointOfContent(at: Point, { scale, x, y }: Position, bounds: ZoomBounds): Point {
  const drawn = scale / bounds.maximumZoomScale;
  return { x: (at.x - x) / drawn + bounds.content.width / 2, y: (at.y - y) / drawn + bounds.content.height / 2 };
}
