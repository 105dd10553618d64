import { flag, id, listOf, number, oneOf, record, tableOf, text } from '.';

const habit = record({ id, title: text }, { days: listOf(number), isDone: flag, kind: oneOf('daily', 'weekly') });

test.each([
  [
    'a whole record',
    { id: 7, title: 'Walk', days: [1], isDone: true, kind: 'daily' },
    'the same with a text for an id',
  ],
  ['odd fields that it can do without', { id: '7', title: 'Walk', days: {}, isDone: 'yes', kind: 'x' }, 'the rest'],
  ['fields that nobody asked for', { id: '7', title: 'Walk', extra: 1 }, 'the rest'],
  ['no title', { id: '7', title: null }, 'nothing'],
  ['an empty id', { id: '', title: 'Walk' }, 'nothing'],
  ['a list', [{ id: '7' }], 'nothing'],
  ['nothing', null, 'nothing'],
])('of %s it keeps what is usable', (_, value, kept) => {
  const expected = {
    'the same with a text for an id': { ...(value as object), id: '7' },
    'the rest': { id: '7', title: 'Walk' },
    nothing: undefined,
  }[kept];
  expect(habit(value)).toEqual(expected);
});

test('one malformed entry costs the others nothing', () => {
  const walk = { id: '7', title: 'Walk' };
  expect(listOf(habit)([walk, null, 3, { id: '8' }])).toEqual([walk]);
  expect(tableOf(habit)(JSON.parse('{"a":{"id":"7","title":"Walk"},"b":[],"__proto__":1}'))).toEqual({ a: walk });
});

test('a shape may have something in the place of a field that is missing', () => {
  const post = record({ message: (value: unknown) => text(value) ?? '' });
  expect([post({}), post({ message: null })]).toEqual([{ message: '' }, { message: '' }]);
});

test('what a record inherits is no field of it', () => {
  expect(record({ constructor: (value: unknown) => value })({})).toBeUndefined();
});
