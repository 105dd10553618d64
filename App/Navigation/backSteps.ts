import type { NavigationState, PartialState } from '@react-navigation/native';

type State = NavigationState | PartialState<NavigationState>;

/** How often the member can go back before the app closes. */
export function backSteps(state: State): number {
  const focused = state.index ?? state.routes.length - 1;
  const isStack = state.type === 'stack';
  const reachable = isStack ? state.routes.slice(0, focused + 1) : state.routes.slice(focused, focused + 1);
  const own = isStack ? focused : Math.max((state.history?.length ?? 1) - 1, 0);
  return reachable.reduce((steps, route) => steps + (route.state ? backSteps(route.state) : 0), own);
}
