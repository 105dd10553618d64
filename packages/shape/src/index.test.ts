import { flag, id, listOf, number, oneOf, record, tableOf, text } from '.';

const habit = record({ id, title: text }, { days: listOf(number), isDone: flag, kind: oneOf('daily', 'weekly') });

test.each([
  [
    'a complete record',
    { id: 7, title: 'Walk', days: [1], isDone: true, kind: 'daily' },
    'all of it, with the id as text',
  ],
  ['invalid optional fields', { id: '7', title: 'Walk', days: {}, isDone: 'yes', kind: 'x' }, 'the rest'],
  ['unknown fields', { id: '7', title: 'Walk', extra: 1 }, 'the rest'],
  ['no title', { id: '7', title: null }, 'nothing'],
  ['an empty id', { id: '', title: 'Walk' }, 'nothing'],
  ['a list', [{ id: '7' }], 'nothing'],
  ['nothing', null, 'nothing'],
])('of %s, only the usable part is kept', (_, value, kept) => {
  const expected = {
    'all of it, with the id as text': { ...(value as object), id: '7' },
    'the rest': { id: '7', title: 'Walk' },
    nothing: undefined,
  }[kept];
  expect(habit(value)).toEqual(expected);
});

test('a malformed entry does not affect the others', () => {
  const walk = { id: '7', title: 'Walk' };
  expect(listOf(habit)([walk, null, 3, { id: '8' }])).toEqual([walk]);
  expect(tableOf(habit)(JSON.parse('{"a":{"id":"7","title":"Walk"},"b":[],"__proto__":1}'))).toEqual({ a: walk });
});

test('a shape can supply a default for a missing field', () => {
  const post = record({ message: (value: unknown) => text(value) ?? '' });
  expect([post({}), post({ message: null })]).toEqual([{ message: '' }, { message: '' }]);
});

test('inherited properties are not fields of a record', () => {
  expect(record({ constructor: (value: unknown) => value })({})).toBeUndefined();
});
