import type { NavigationState, PartialState } from '@react-navigation/native';
import { _Analytics } from '../Core/analytics';
import { ANALYTICS_NAME_MAP, ANALYTICS_SCREEN_BLACKLIST } from './routes';

type State = NavigationState | PartialState<NavigationState>;

/** The innermost route that has the focus. */
export function getNameOfCurrentRoute(state: State): string {
  const route = state.routes[state.index ?? state.routes.length - 1];
  if (!route) return '';
  return route.state ? getNameOfCurrentRoute(route.state) : route.name;
}

export function routeNameToAnalyticsName<Name extends string | undefined>(name: Name): Name | string {
  return name && Object.hasOwn(ANALYTICS_NAME_MAP, name) ? (ANALYTICS_NAME_MAP[name] ?? name) : name;
}

export function onFocus(routeName: string): void {
  if (!ANALYTICS_SCREEN_BLACKLIST.includes(routeName)) _Analytics.trackScreen(routeNameToAnalyticsName(routeName));
}

type Listener = (routeName: string) => void;

/** A function to be told every navigation state; it reports only when another screen has the focus. */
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
