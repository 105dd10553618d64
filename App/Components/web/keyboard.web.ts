import { keepFocus } from './focus';

const PRESSED_WITH_SPACE = '[role=checkbox], [role=radio], [role=tab]';

function pressWithSpace(event: KeyboardEvent): void {
  const control = event.target;
  if (event.key !== ' ' || !(control instanceof HTMLElement) || !control.matches(PRESSED_WITH_SPACE)) return;
  // Otherwise the page would scroll.
  event.preventDefault();
  if (!event.repeat) control.click();
}

/** Marks the page from a click or touch until the next key. Safari then shows no focus rings: see public/index.html. */
const markPointer = ({ type }: Event) =>
  document.documentElement.toggleAttribute('data-pointer', type === 'pointerdown');

/**
 * Lets people use the app without a mouse. React Native supports the space bar only for buttons; this adds it for all
 * controls, by their role.
 */
export function followKeyboard(): () => void {
  const stopKeepingFocus = keepFocus();
  // Registered for the capture phase, because open windows stop key events.
  document.addEventListener('keydown', pressWithSpace, true);
  document.addEventListener('pointerdown', markPointer, true);
  document.addEventListener('keydown', markPointer, true);
  // Keys that are pressed in a frame, such as the card field, or in the browser's own bars don't arrive here.
  window.addEventListener('blur', markPointer);
  return () => {
    document.removeEventListener('keydown', pressWithSpace, true);
    document.removeEventListener('pointerdown', markPointer, true);
    document.removeEventListener('keydown', markPointer, true);
    window.removeEventListener('blur', markPointer);
    stopKeepingFocus();
  };
}
