import { deepMerge } from './deepMerge';

const date = new Date(0);

test.each([
  ['merges records at every depth', { a: { b: { c: 1, d: 2 } } }, { a: { b: { d: 3 } } }, { a: { b: { c: 1, d: 3 } } }],
  ['replaces lists whole', { list: [1, 2, 3] }, { list: [4] }, { list: [4] }],
  ['replaces dates whole', { at: { day: 1 } }, { at: date }, { at: date }],
  ['lets null replace a record', { a: { b: 1 } }, { a: null }, { a: null }],
  ['adds keys that are not in the base', {}, { a: { b: 1 } }, { a: { b: 1 } }],
  ['treats names of built-in properties as ordinary keys', {}, { toString: { a: 1 } }, { toString: { a: 1 } }],
])('%s', (_, base: object, patch, expected) => {
  expect(deepMerge(base, patch)).toEqual(expected);
});

test('leaves the base unchanged and shares all unchanged parts', () => {
  const base = { kept: { a: 1 }, changed: { b: 1, c: { d: 1 } } };
  const merged = deepMerge(base, { kept: { a: 1 }, changed: { b: 2 } });
  expect(base).toEqual({ kept: { a: 1 }, changed: { b: 1, c: { d: 1 } } });
  expect(merged.kept).toBe(base.kept);
  expect(merged.changed.c).toBe(base.changed.c);
});

test('a key "__proto__" in an answer does not change a prototype', () => {
  const merged = deepMerge(
    { user: { name: 'Ada' } },
    JSON.parse('{"__proto__":{"admin":1},"user":{"__proto__":{"admin":1}}}'),
  );
  expect(merged).toEqual({ user: { name: 'Ada' } });
  expect((merged.user as { admin?: number }).admin).toBeUndefined();
  expect(({} as { admin?: number }).admin).toBeUndefined();
});
