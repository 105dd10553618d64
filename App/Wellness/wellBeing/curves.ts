export type Place = { x: number; y: number };

const slope = (from: Place, to: Place) => (to.y - from.y) / (to.x - from.x || 1);

/** The slope of the line at a point, chosen so that the curve never goes above or below the neighbouring points. */
function steepness(points: readonly Place[], index: number): number {
  const [before, here, after] = [points[index - 1], points[index], points[index + 1]];
  if (!here || !(before || after)) return 0;
  if (!before || !after) {
    const next = slope(before ?? here, after ?? here);
    if (points.length === 2) return next;
    return (3 * next - steepness(points, index + (before ? -1 : 1))) / 2;
  }
  const [left, right] = [slope(before, here), slope(here, after)];
  if (left * right <= 0) return 0;
  const [widthBefore, widthAfter] = [here.x - before.x, after.x - here.x];
  const middle = (left * widthAfter + right * widthBefore) / (widthBefore + widthAfter);
  return Math.sign(left) * 2 * Math.min(Math.abs(left), Math.abs(right), Math.abs(middle) / 2);
}

const write = ({ x, y }: Place) => `${x.toFixed(1)} ${y.toFixed(1)}`;

/** An SVG path with a smooth line through points that are ordered from left to right. */
export function softLine(points: readonly Place[], from = 0, to = points.length - 1): string {
  const first = points[from];
  if (!first || to <= from) return '';
  const curves = points.slice(from + 1, to + 1).map((end, offset) => {
    const index = from + offset;
    const start = points[index] as Place;
    const third = (end.x - start.x) / 3;
    const leave = { x: start.x + third, y: start.y + third * steepness(points, index) };
    const arrive = { x: end.x - third, y: end.y - third * steepness(points, index + 1) };
    return `C${write(leave)} ${write(arrive)} ${write(end)}`;
  });
  return `M${write(first)}${curves.join('')}`;
}
