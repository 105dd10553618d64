import { createNavigationContainerRef, type ParamListBase, StackActions } from '@react-navigation/native';
import { call, type Routine } from '../Store/effects';
import { __mapRouteToNested } from './nestedRoutes';
import { NESTED_SCREEN_INDEX, type PassedParams, type Route } from './routes';

export {
  createScreenFocusTracker,
  getNameOfCurrentRoute,
  onFocus,
  routeNameToAnalyticsName,
} from './screenTracking';
export { createStatusBarStyleSetter, setStatusBarStyle } from './statusBarStyle';

/** The app's only navigation container, for code outside of screens. Calls have no effect until it is rendered. */
export const navigationRef = createNavigationContainerRef<ParamListBase>();

type ResetState<Name extends string> = { index: number; routes: { name: Route<Name>; params?: object }[] };

/** Goes back to the route if it is already in the stack, and opens it on top otherwise. */
export function navigate<Name extends string>(name: Route<Name>, ...[params]: PassedParams<Name>): void {
  const destination = __mapRouteToNested(name, params);
  navigationRef.navigate(destination.name, destination.params);
}

export function push<Name extends string>(name: Route<Name>, ...[params]: PassedParams<Name>): void {
  const destination = __mapRouteToNested(name, params);
  navigationRef.dispatch(StackActions.push(destination.name, destination.params));
}

/** Replaces the top route. */
export function replace<Name extends string>(name: Route<Name>, ...[params]: PassedParams<Name>): void {
  const destination = __mapRouteToNested(name, params);
  navigationRef.dispatch(StackActions.replace(destination.name, destination.params));
}

/** Replaces the whole stack. Only the focused route keeps its parameters. */
export function reset<Name extends string>({ index, routes }: ResetState<Name>): void {
  navigationRef.reset({
    index,
    routes: routes.map(({ name, params }, position) =>
      __mapRouteToNested(name, position === index ? params : undefined),
    ),
  });
}

export function pop(count?: number): void {
  navigationRef.dispatch(StackActions.pop(count));
}

export function popToTop(): void {
  navigationRef.dispatch(StackActions.popToTop());
}

/** All names that `navigate` accepts: the routes of the root stack, then the tabs. */
export function getRouteNames(): string[] {
  const state = navigationRef.isReady() ? navigationRef.getRootState() : undefined;
  return state ? [...state.routeNames, ...Object.keys(NESTED_SCREEN_INDEX)] : [];
}

export const getCurrentRouteName = (): string | undefined =>
  navigationRef.isReady() ? navigationRef.getCurrentRoute()?.name : undefined;

export function selectDescriptorOfCurrentRoute<Descriptor>(
  descriptors: Readonly<Record<string, Descriptor>> = {},
  routes: readonly { key: string }[] = [],
): Descriptor | undefined {
  const top = routes.at(-1);
  return top && descriptors[top.key];
}

type Services = {
  navigate: typeof navigate;
  replace: typeof replace;
  reset: typeof reset;
  pop: typeof pop;
  popToTop: typeof popToTop;
};

/** The container's functions. Some are replaced by the ones above, which also support tabs. */
export const navigation: Omit<typeof navigationRef, keyof Services> & Services = Object.assign(
  Object.create(navigationRef),
  { navigate, replace, reset, pop, popToTop },
);

/** Resets the stack and waits until the screens have been updated. */
export function* syncReset<Name extends string>(state: ResetState<Name>): Routine {
  yield* call(
    () =>
      new Promise<void>((resolve) => {
        const stop = navigationRef.addListener('state', () => {
          stop();
          resolve();
        });
        navigationRef.reset(state);
      }),
  );
}
