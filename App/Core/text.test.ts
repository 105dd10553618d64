import { removeEmpty } from './removeEmpty';
import { decodeBase64Token, nth } from './text';

test.each([
  [1, 'en', {}, '1st'],
  ['2', 'en', {}, '2nd'],
  [11, 'en', {}, '11th'],
  [101, 'en', {}, '101st'],
  [112, 'en', {}, '112th'],
  [113, 'en', {}, '113th'],
  [23, 'es', {}, '23rd'],
  [4, 'en', { skipOther: true }, '4'],
  [1, 'en', { skipOther: true }, '1st'],
  [1, 'fr', {}, '1re'],
  ['1', 'fr', { gender: 'm', skipOther: true }, '1er'],
  [1, 'fr', { gender: 'x' }, '1e'],
  [2, 'fr', { skipOther: true }, '2'],
  [21, 'fr', {}, '21e'],
])('%s in "%s" with %o is %s', (number, locale, options, expected) => {
  expect(nth(number, locale, options)).toBe(expected);
});

test.each([
  [btoa('{"email":"ana@example.com"}'), { email: 'ana@example.com' }],
  [btoa('null'), {}],
  [btoa('not json'), {}],
  ['%%%', {}],
])('token %s gives %o', (token, expected) => {
  expect(decodeBase64Token(token)).toEqual(expected);
});

test('removeEmpty changes the record itself and keeps false, zero, empty texts and the length of lists', () => {
  const record = { a: null, b: undefined, c: 0, d: '', e: false, f: { g: null }, h: [1, null, { i: null }] };
  expect(removeEmpty(record)).toBe(record);
  expect(Object.keys(record)).toEqual(['c', 'd', 'e', 'f', 'h']);
  expect(record.f).toEqual({});
  expect(record.h).toHaveLength(3);
  expect(1 in record.h).toBe(false);
});
