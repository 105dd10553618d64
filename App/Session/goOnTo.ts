import { getCurrentRouteName, navigate, replace, reset } from '../Navigation/navigation';

/** Opens a screen, in place of the loading screen where that is shown: nobody must be able to go back to it. */
export function goOnTo(name: string, params?: object): void {
  if (getCurrentRouteName() === 'loading') replace(name, params);
  else navigate(name, params);
}

/** Opens a screen as the only one: nothing leads back from it. */
export function resetTo(name: string, params?: object): void {
  reset({ index: 0, routes: [{ name, params }] });
}
