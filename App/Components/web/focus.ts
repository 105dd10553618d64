// For browsers only. Keyboards and screen readers continue from the focused element. If that is removed, the browser
// silently starts again at the top of the page, so this file moves the focus to a sensible place.

export const HEADINGS = 'h1, h2, h3, h4, h5, h6, [role=heading]';

export const isSeen = (element: Element) =>
  element.getClientRects().length > 0 &&
  getComputedStyle(element).visibility === 'visible' &&
  !element.closest('[inert], [aria-hidden=true]');

const headingsIn = (part: Element) => Array.from(part.querySelectorAll<HTMLElement>(HEADINGS)).filter(isSeen);

/** An element and its ancestors, so that its position is still known after it was removed. */
export type Place = readonly Element[];

export function placeOf(element: Element | null): Place {
  const place = [];
  for (let part = element; part && part !== document.body; part = part.parentElement) place.push(part);
  return place;
}

/**
 * What the part around a removed control has named with `handsFocusTo`. If there are several such elements, it is the
 * last one in the smallest part that has any.
 */
function successorNear(rest: Place): HTMLElement | undefined {
  const end = rest.findIndex((part) => part.matches('dialog, [data-hands-focus-to]'));
  const selector = rest[end]?.getAttribute('data-hands-focus-to');
  if (!selector) return undefined;
  for (const part of rest.slice(0, end + 1)) {
    const successor = Array.from(part.querySelectorAll<HTMLElement>(selector)).findLast(isSeen);
    if (successor) return successor;
  }
  return undefined;
}

/** The heading above, or the window itself if it has no headings. */
function headingNear(rest: Element): HTMLElement | undefined {
  const window = rest.closest<HTMLElement>('dialog');
  const headings = headingsIn(window ?? document.body);
  const isAbove = (heading: Element) =>
    (heading.compareDocumentPosition(rest) & Node.DOCUMENT_POSITION_FOLLOWING) !== 0 && !heading.contains(rest);
  return headings.findLast(isAbove) ?? headings[0] ?? window ?? undefined;
}

/** Where members continue after a focused control was removed. */
function placeAfter(removed: Place): HTMLElement | undefined {
  const rest = removed.filter((part) => part.isConnected);
  return successorNear(rest) ?? headingNear(rest[0] ?? document.body);
}

let focused: Place = [];
/** Set while nothing has the focus. Returns the element that should get it, once that exists. */
let findTarget: (() => HTMLElement | undefined) | undefined;

/** A busy button may be disabled, and then loses the focus for a while. */
const isUsable = (control?: Element) => control?.isConnected && !control.matches(':disabled') && isSeen(control);

function settle(): void {
  if (document.activeElement !== document.body) return;
  const [control] = focused;
  if (!findTarget && control) {
    const lost = focused;
    if (!control.isConnected) findTarget = () => placeAfter(lost);
    else if (isUsable(control)) findTarget = () => control as HTMLElement;
  }
  const target = findTarget?.();
  if (!target) return;
  if (!target.hasAttribute('tabindex')) target.tabIndex = -1;
  target.focus({ preventScroll: true });
}

/**
 * Focuses the first heading of a part that has just opened, as soon as it exists, unless a field in it has the focus.
 */
export function focusOnOpened(part: Element): void {
  const active = document.activeElement;
  if (active && part.contains(active) && isSeen(active)) return;
  if (active instanceof HTMLElement) active.blur();
  findTarget = () => headingsIn(part)[0];
  settle();
}

/** Focuses a control again, or a place near it if it was removed. */
export function returnTo(place: Place): void {
  const [control] = place;
  if (!control) return;
  if (control.isConnected && control instanceof HTMLElement) {
    control.focus({ preventScroll: true });
    return;
  }
  findTarget = () => placeAfter(place);
  settle();
}

/** From now on, if a focused control is removed, a place near it gets the focus. */
export function keepFocus(): () => void {
  const onFocusIn = ({ target }: FocusEvent) => {
    focused = placeOf(target as Element);
    findTarget = undefined;
  };
  // If the control still exists, the member has clicked elsewhere, so don't restore the focus.
  const onFocusOut = () =>
    queueMicrotask(() => {
      if (document.activeElement === document.body && isUsable(focused[0])) focused = [];
    });
  document.addEventListener('focusin', onFocusIn);
  document.addEventListener('focusout', onFocusOut);
  const observer = new MutationObserver(settle);
  observer.observe(document.body, { childList: true, subtree: true });
  return () => {
    document.removeEventListener('focusin', onFocusIn);
    document.removeEventListener('focusout', onFocusOut);
    observer.disconnect();
  };
}
