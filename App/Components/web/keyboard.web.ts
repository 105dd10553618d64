import { keepFocus } from './focus';

const PRESSED_WITH_SPACE = '[role=checkbox], [role=radio], [role=tab]';

function pressWithSpace(event: KeyboardEvent): void {
  const control = event.target;
  if (event.key !== ' ' || !(control instanceof HTMLElement) || !control.matches(PRESSED_WITH_SPACE)) return;
  // Otherwise the page scrolls.
  event.preventDefault();
  if (!event.repeat) control.click();
}

/**
 * Lets people use the app without a mouse. The toolkit's pressables take the space bar only as buttons; here every control
 * gets it by its role, so no screen has to think of it.
 */
export function followKeyboard(): () => void {
  const stopKeepingFocus = keepFocus();
  // Before the windows, which keep their keys to themselves.
  document.addEventListener('keydown', pressWithSpace, true);
  return () => {
    document.removeEventListener('keydown', pressWithSpace, true);
    stopKeepingFocus();
  };
}
