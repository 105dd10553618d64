import { keepFocus } from './focus';

const PRESSED_WITH_SPACE = '[role=checkbox], [role=radio], [role=tab]';

function pressWithSpace(event: KeyboardEvent): void {
  const control = event.target;
  if (event.key !== ' ' || !(control instanceof HTMLElement) || !control.matches(PRESSED_WITH_SPACE)) return;
  // Otherwise the page would scroll.
  event.preventDefault();
  if (!event.repeat) control.click();
}

/**
 * Lets people use the app without a mouse. React Native supports the space bar only for buttons; this adds it for all
 * controls, by their role.
 */
export function followKeyboard(): () => void {
  const stopKeepingFocus = keepFocus();
  // Registered for the capture phase, because open windows stop key events.
  document.addEventListener('keydown', pressWithSpace, true);
  return () => {
    document.removeEventListener('keydown', pressWithSpace, true);
    stopKeepingFocus();
  };
}
