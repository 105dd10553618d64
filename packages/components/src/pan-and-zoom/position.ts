import type { Point, ZoomBounds } from './PanAndZoom.types';

/** How much the content is enlarged, and how far its middle is from the middle of the window. */
export type Position = Point & { scale: number };

const between = (least: number, value: number, most: number) => Math.min(Math.max(value, least), most);

/** The nearest position that shows no more of what lies beside the content than it has to. */
export function keepInView({ scale, x, y }: Position, bounds: ZoomBounds): Position {
  const { crop, content, minimumZoomScale, maximumZoomScale } = bounds;
  const allowed = between(minimumZoomScale, scale, maximumZoomScale);
  const hidden = (whole: number, shown: number) => Math.max(0, ((whole * allowed) / maximumZoomScale - shown) / 2);
  const across = hidden(content.width, crop.width);
  const down = hidden(content.height, crop.height);
  return { scale: allowed, x: between(-across, x, across), y: between(-down, y, down) };
}

/** What lies under the fingers stays there. They are told from the middle of the window. */
export function zoomAround({ x, y }: Point, factor: number, from: Position, bounds: ZoomBounds): Position {
  const scale = between(bounds.minimumZoomScale, from.scale * factor, bounds.maximumZoomScale);
  const ratio = scale / from.scale;
  return keepInView({ scale, x: x - (x - from.x) * ratio, y: y - (y - from.y) * ratio }, bounds);
}

/** Which point of the content, at its largest, lies there. */
export function pointOfContent(at: Point, { scale, x, y }: Position, bounds: ZoomBounds): Point {
  const drawn = scale / bounds.maximumZoomScale;
  return { x: (at.x - x) / drawn + bounds.content.width / 2, y: (at.y - y) / drawn + bounds.content.height / 2 };
}
