import { HEADINGS, isSeen, keepFocus, placeOf } from './focus';

const PRESSED_WITH_SPACE = '[role=checkbox], [role=radio], [role=tab]';

function pressWithSpace(event: KeyboardEvent): void {
  const control = event.target;
  if (event.key !== ' ' || !(control instanceof HTMLElement) || !control.matches(PRESSED_WITH_SPACE)) return;
  // Otherwise the page would scroll.
  event.preventDefault();
  if (!event.repeat) control.click();
}

const SCROLL_KEYS = [' ', 'PageDown', 'PageUp', 'ArrowDown', 'ArrowUp', 'Home', 'End'];

const isScrollable = (part: Element) =>
  part.scrollHeight > part.clientHeight && /auto|scroll/.test(getComputedStyle(part).overflowY) && isSeen(part);

/**
 * Browsers scroll only what contains the focus. A new screen has it on its heading, often above the part that scrolls,
 * and a new window has it on itself. These keys then move it into the nearest part that scrolls.
 */
function focusScrolled({ key, target }: KeyboardEvent): void {
  if (!SCROLL_KEYS.includes(key) || !(target instanceof Element) || !target.matches(`dialog, ${HEADINGS}`)) return;
  // The side menu may scroll as well, but isn't meant.
  const screen = target.closest('dialog, [role=main]');
  const around = placeOf(target).filter((part) => screen?.contains(part));
  if (around.some(isScrollable)) return;
  const scrolled = around.flatMap((part) => Array.from(part.querySelectorAll('div'))).find(isScrollable);
  if (!scrolled) return;
  if (!scrolled.hasAttribute('tabindex')) {
    scrolled.tabIndex = -1;
    scrolled.style.outline = 'none';
    const restore = () => {
      scrolled.removeAttribute('tabindex');
      scrolled.style.outline = '';
    };
    // If it contains no controls, browsers let the Tab key reach it by themselves, and then it needs its focus ring.
    scrolled.addEventListener('blur', restore, { once: true });
  }
  scrolled.focus({ preventScroll: true });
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
  document.addEventListener('keydown', focusScrolled, true);
  document.addEventListener('pointerdown', markPointer, true);
  document.addEventListener('keydown', markPointer, true);
  // Keys that are pressed in a frame, such as the card field, or in the browser's own bars don't arrive here.
  window.addEventListener('blur', markPointer);
  return () => {
    document.removeEventListener('keydown', pressWithSpace, true);
    document.removeEventListener('keydown', focusScrolled, true);
    document.removeEventListener('pointerdown', markPointer, true);
    document.removeEventListener('keydown', markPointer, true);
    window.removeEventListener('blur', markPointer);
    stopKeepingFocus();
  };
}
