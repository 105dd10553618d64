import { getCurrentRouteName, navigate, replace, reset } from '../Navigation/navigation';

/** Opens a screen. The loading screen is replaced, so that members can't go back to it. */
export function goOnTo(name: string, params?: object): void {
  if (getCurrentRouteName() === 'loading') replace(name, params);
  else navigate(name, params);
}

/** Opens a screen and removes all others, so that members can't go back. */
export function resetTo(name: string, params?: object): void {
  reset({ index: 0, routes: [{ name, params }] });
}
