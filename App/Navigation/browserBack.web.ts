import { backSteps } from './backSteps';
import { navigationRef } from './navigation';

type Keeper = (isOwnStep: boolean) => boolean;

let keepsStep: Keeper = () => false;

/**
 * Sets the function that may use a step in the browser's history to close a window. It is called from here, because a
 * listener of its own would run after the one below.
 */
export function askWindows(keeper: Keeper): void {
  keepsStep = keeper;
}

/**
 * Makes the browser's Back button work as on a phone. The browser's history has one entry for each step that the app
 * can go back. All have the same address: routes and their parameters are private, and an address with a screen in it
 * would bring that back after signing out. The Forward button does nothing.
 */
export function followBrowserBack(): () => void {
  let position = 0;
  let isMoving = false;

  const move = (steps: number) => {
    isMoving = true;
    window.history.go(steps);
  };

  function follow() {
    const state = navigationRef.getRootState();
    if (isMoving || !state) return;
    const wanted = backSteps(state);
    if (wanted < position) move(wanted - position);
    while (position < wanted) {
      position += 1;
      window.history.pushState({ id: position }, '');
    }
  }

  function onPopState({ state }: PopStateEvent) {
    if (keepsStep(isMoving)) return;
    // An entry that the app has not made, such as a fragment typed into the address bar.
    if (typeof state?.id !== 'number') return;
    const steps = isMoving ? 0 : position - state.id;
    position = state.id;
    isMoving = false;
    for (let step = 0; step < steps && navigationRef.canGoBack(); step += 1) navigationRef.goBack();
    follow();
  }

  // After a reload, the app starts at its first screen, so go back to the matching entry.
  const before = window.history.state?.id;
  if (before > 0) {
    position = before;
    move(-before);
  } else window.history.replaceState({ id: position }, '');

  window.addEventListener('popstate', onPopState);
  const stopListening = navigationRef.addListener('state', follow);
  return () => {
    window.removeEventListener('popstate', onPopState);
    stopListening();
  };
}
