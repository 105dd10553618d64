import { hexToRgb, hexToRgba } from './hexToRgba';

test.each([
  ['#abc', { r: 170, g: 187, b: 204 }],
  ['FFFCFA', { r: 255, g: 252, b: 250 }],
  ['#abcd', undefined],
  ['peach', undefined],
])('reads the colour %s', (color, expected) => {
  expect(hexToRgb(color)).toEqual(expected);
});

test('makes a colour transparent', () => {
  expect(hexToRgba('#FFFCFA', 0.9)).toBe('rgba(255, 252, 250, 0.9)');
});
