import { placeTooltip } from './placeTooltip';

const phone = { width: 390, height: 844 };

test.each([
  ['near the top it opens below', { x: 180, y: 100, width: 30, height: 20 }, phone, 351, { left: 19.5, y: 131 }],
  ['near the bottom it opens above', { x: 180, y: 700, width: 30, height: 20 }, phone, 351, { left: 19.5, y: 687 }],
  [
    'at the left edge, it moves until the pointer clears the corner',
    { x: 0, y: 100, width: 20, height: 20 },
    phone,
    200,
    { left: 0, y: 131 },
  ],
  ['at the right edge, it does the same', { x: 370, y: 100, width: 20, height: 20 }, phone, 200, { left: 190, y: 131 }],
  ['in a window as narrow as the bubble', { x: 50, y: 0, width: 9, height: 9 }, phone, 390, { left: 0, y: 20 }],
])('%s', (_, anchor, window, bubbleWidth, expected) => {
  const { x, y } = placeTooltip(anchor, window, bubbleWidth);
  expect({ left: x + 10, y }).toEqual(expected);
});
