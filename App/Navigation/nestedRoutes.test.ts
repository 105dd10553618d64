import { __mapRouteToNested, __mergeParamsOnToDeepestScreen } from './nestedRoutes';

test.each([
  ['a route of the stack stays itself', 'account', { from: 'home' }, { name: 'account', params: { from: 'home' } }],
  ['a tab without parameters', 'mindTab', undefined, { name: 'tabbar', params: { screen: 'mindTab' } }],
  [
    'a tab with parameters',
    'chatTab',
    { tabName: 'Inbox - Chat' },
    { name: 'tabbar', params: { screen: 'chatTab', params: { tabName: 'Inbox - Chat' } } },
  ],
  ['a name that every object has', 'constructor', undefined, { name: 'constructor', params: undefined }],
])('%s', (_, name, params, expected) => {
  expect(__mapRouteToNested(name, params)).toEqual(expected);
});

describe('parameters for the innermost screen', () => {
  const base = { screen: 'a', params: { screen: 'b', params: { keep: 1, list: [{ x: 1 }, 2], deep: { old: true } } } };

  test('are merged field by field and element by element, and undefined ones change nothing', () => {
    const extra = { keep: undefined, list: [{ y: 2 }], deep: { new: true } };
    expect(__mergeParamsOnToDeepestScreen(base, extra)).toEqual({
      screen: 'a',
      params: { screen: 'b', params: { keep: 1, list: [{ x: 1, y: 2 }, 2], deep: { old: true, new: true } } },
    });
    expect(base.params.params.deep).toEqual({ old: true });
  });

  test('are copied, except for functions and dates', () => {
    const extra = { filter: { ids: [1] }, onDone: () => {}, day: new Date(0) };
    const merged = __mergeParamsOnToDeepestScreen({ screen: 'a' }, extra).params as typeof extra;
    extra.filter.ids.push(2);
    expect(merged.filter.ids).toEqual([1]);
    expect(merged.onDone).toBe(extra.onDone);
    expect(merged.day).toBe(extra.day);
  });

  test('from a link cannot change the prototype', () => {
    const merged = __mergeParamsOnToDeepestScreen({ screen: 'a' }, JSON.parse('{"__proto__": {"isAdmin": true}}'));
    expect((merged.params as { isAdmin?: boolean }).isAdmin).toBeUndefined();
  });

  test.each([undefined, null, 3, true])('leave the base unchanged when they are %s', (extra) => {
    expect(__mergeParamsOnToDeepestScreen(base, extra)).toBe(base);
  });
});
