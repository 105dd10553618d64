import { getCurrentRouteName, navigate, replace } from '../Navigation/navigation';

/** Opens a screen, in place of the loading screen where that is shown: nobody must be able to go back to it. */
export function goOnTo(name: string, params?: object): void {
  if (getCurrentRouteName() === 'loading') replace(name, params);
  else navigate(name, params);
}
