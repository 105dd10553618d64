import { backSteps } from './backSteps';
import { navigationRef } from './navigation';

type Keeper = (isOwnStep: boolean) => boolean;

let keepsStep: Keeper = () => false;

/**
 * Windows lie above all screens, and may keep a step through the history to themselves. They are asked, since the browser
 * would tell them only after those who have listened for longer.
 */
export function askWindows(keeper: Keeper): void {
  keepsStep = keeper;
}

/**
 * Makes the browser's Back do what a phone's does. The browser's history holds one entry for each step that the app can
 * go back, all with the same address: routes and their parameters are nobody's business, and an entry that remembered
 * its screens would bring them back after a sign-out. Forward leads nowhere.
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
    // An entry of somebody else, such as a fragment typed into the address bar.
    if (typeof state?.id !== 'number') return;
    const steps = isMoving ? 0 : position - state.id;
    position = state.id;
    isMoving = false;
    for (let step = 0; step < steps && navigationRef.canGoBack(); step += 1) navigationRef.goBack();
    follow();
  }

  // After a reload the app starts at its first screen again, so it goes back to the entry where that one belongs.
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
