import { backSteps } from './backSteps';

const home = (...visited: string[]) => ({
  name: 'tabbar',
  state: {
    type: 'tab',
    index: 1,
    routes: [{ name: 'todayTab' }, { name: 'chatTab' }],
    history: visited.map((key) => ({ type: 'route', key })),
  },
});
const stack = (...routes: { name: string }[]) => ({ type: 'stack', index: routes.length - 1, routes });
const account = { name: 'account' };

test.each([
  ['the first screen', stack({ name: 'loading' }), 0],
  ['the first tab', stack(home('today')), 0],
  ['another tab', stack(home('today', 'chat')), 1],
  ['screens above another tab', stack(home('today', 'chat'), account, { name: 'profile' }), 3],
  ['a screen above tabs that are not rendered yet', stack({ name: 'tabbar' }, account), 1],
])('the number of steps back from %s', (_, state, steps) => {
  expect(backSteps(state)).toBe(steps);
});
