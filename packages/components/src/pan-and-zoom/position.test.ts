import { keepInView, pointOfContent, zoomAround } from './position';

const bounds = {
  crop: { width: 400, height: 600 },
  content: { width: 3200, height: 4480 },
  minimumZoomScale: 1,
  maximumZoomScale: 8,
};
const START = { scale: 1, x: 0, y: 0 };

test('the point under the fingers stays in place while they zoom', () => {
  const fingers = { x: 60, y: -90 };
  const before = pointOfContent(fingers, START, bounds);
  expect(before).toEqual({ x: 2080, y: 1520 });
  const enlarged = zoomAround(fingers, 4, START, bounds);
  expect(enlarged.scale).toBe(4);
  expect(pointOfContent(fingers, enlarged, bounds)).toEqual(before);
});

test.each([
  ['too large', { scale: 20, x: 0, y: 0 }, { scale: 8, x: 0, y: 0 }],
  ['too small and outside the window', { scale: 0.2, x: 50, y: 50 }, START],
  ['moved too far', { scale: 2, x: 999, y: -999 }, { scale: 2, x: 200, y: -260 }],
])('the content comes back when it is %s', (_, position, expected) => {
  expect(keepInView(position, bounds)).toEqual(expected);
});
