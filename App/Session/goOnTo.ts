import { getCurrentRouteName, navigate, replace, reset } from '../Navigation/navigation';
import type { PassedParams, Route } from '../Navigation/routes';

/** Opens a screen. The loading screen is replaced, so that members can't go back to it. */
export function goOnTo<Name extends string>(name: Route<Name>, ...params: PassedParams<Name>): void {
  if (getCurrentRouteName() === 'loading') replace(name, ...params);
  else navigate(name, ...params);
}

/** Opens a screen and removes all others, so that members can't go back. */
export function resetTo<Name extends string>(name: Route<Name>, ...params: PassedParams<Name>): void {
  reset({ index: 0, routes: [{ name, params: params[0] }] });
}
