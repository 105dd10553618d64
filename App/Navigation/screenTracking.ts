import type { NavigationState, PartialState } from '@react-navigation/native';
import { _Analytics } from '../Core/analytics';
import { TAB_REPORTS } from './routes';
import { findScreen } from './screens';

type State = NavigationState | PartialState<NavigationState>;

/** The name of the innermost focused route. */
export function getNameOfCurrentRoute(state: State): string {
  const route = state.routes[state.index ?? state.routes.length - 1];
  if (!route) return '';
  return route.state ? getNameOfCurrentRoute(route.state) : route.name;
}

const reportOf = (name: string): string | null | undefined =>
  Object.hasOwn(TAB_REPORTS, name) ? TAB_REPORTS[name as keyof typeof TAB_REPORTS] : findScreen(name)?.reportedAs;

export function routeNameToAnalyticsName<Name extends string | undefined>(name: Name): Name | string {
  return (name && reportOf(name)) ?? name;
}

export function onFocus(routeName: string): void {
  if (reportOf(routeName) !== null) _Analytics.trackScreen(routeNameToAnalyticsName(routeName));
}

type Listener = (routeName: string) => void;

/** Returns a function that gets every navigation state and reports when a different screen has the focus. */
export function createScreenFocusTracker({ focus, blur }: { focus?: Listener; blur?: Listener }) {
  let current = '';
  return (state: State): void => {
    const previous = current;
    current = getNameOfCurrentRoute(state);
    if (current === previous) return;
    focus?.(current);
    if (previous) blur?.(previous);
  };
}
