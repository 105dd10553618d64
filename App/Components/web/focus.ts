// In a browser only: keyboards and screen readers go on from the element that has the focus. When it disappears, the
// browser leaves them at the top of the page and says nothing.

const HEADINGS = 'h1, h2, h3, h4, h5, h6, [role=heading]';

const isSeen = (element: Element) =>
  element.getClientRects().length > 0 &&
  getComputedStyle(element).visibility === 'visible' &&
  !element.closest('[inert], [aria-hidden=true]');

const headingsIn = (part: Element) => Array.from(part.querySelectorAll<HTMLElement>(HEADINGS)).filter(isSeen);

/** An element with everything around it, so that its surroundings are known when it has been removed. */
export type Place = readonly Element[];

export function placeOf(element: Element | null): Place {
  const place = [];
  for (let part = element; part && part !== document.body; part = part.parentElement) place.push(part);
  return place;
}

/** The heading above a place whose control is gone; in a window without headings, the window itself. */
function headingNear(place: Place): HTMLElement | undefined {
  const rest = place.find((part) => part.isConnected) ?? document.body;
  const window = rest.closest<HTMLElement>('dialog');
  const headings = headingsIn(window ?? document.body);
  const isAbove = (heading: Element) =>
    (heading.compareDocumentPosition(rest) & Node.DOCUMENT_POSITION_FOLLOWING) !== 0 && !heading.contains(rest);
  return headings.findLast(isAbove) ?? headings[0] ?? window ?? undefined;
}

let focused: Place = [];
/** Set while the focus is nowhere: answers where it belongs, once that is drawn. */
let findTarget: (() => HTMLElement | undefined) | undefined;

/** A button that is busy may be disabled, and so lose the focus for a while. */
const isUsable = (control?: Element) => control?.isConnected && !control.matches(':disabled') && isSeen(control);

function settle(): void {
  if (document.activeElement !== document.body) return;
  const [control] = focused;
  if (!findTarget && control) {
    const lost = focused;
    if (!control.isConnected) findTarget = () => headingNear(lost);
    else if (isUsable(control)) findTarget = () => control as HTMLElement;
  }
  const target = findTarget?.();
  if (!target) return;
  if (!target.hasAttribute('tabindex')) target.tabIndex = -1;
  target.focus({ preventScroll: true });
}

/** Goes to the first heading of what has just opened, as soon as it is drawn, unless a field in there takes the focus. */
export function focusOnOpened(part: Element): void {
  const active = document.activeElement;
  if (active && part.contains(active) && isSeen(active)) return;
  if (active instanceof HTMLElement) active.blur();
  findTarget = () => headingsIn(part)[0];
  settle();
}

/** Goes back to a control, or to the heading above the place where it was. */
export function returnTo(place: Place): void {
  const [control] = place;
  if (!control) return;
  if (control.isConnected && control instanceof HTMLElement) {
    control.focus({ preventScroll: true });
    return;
  }
  findTarget = () => headingNear(place);
  settle();
}

/** From now on, the focus goes to the nearest heading when the control that has it is removed. */
export function keepFocus(): () => void {
  const onFocusIn = ({ target }: FocusEvent) => {
    focused = placeOf(target as Element);
    findTarget = undefined;
  };
  // A press beside all controls takes the focus away on purpose: the control could have kept it.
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
