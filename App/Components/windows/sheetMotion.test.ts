import { restingPoint } from './sheetMotion';

test.each([
  ['dragged up not far enough', 750, -300, 0, 750],
  ['dragged up far enough', 750, -400, 0, 60],
  ['flicked up', 750, -100, -1000, 60],
  ['flicked down a little', 60, 100, 1000, 60],
  ['flicked down', 60, 200, 2000, 750],
  ['left in the very middle', 750, -345, 0, 60],
])('a sheet that is %s', (_, from, drag, speed, expected) => {
  expect(restingPoint([60, 750], from, drag, speed)).toBe(expected);
});
