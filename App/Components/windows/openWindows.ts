import { askWindows } from '../../Navigation/browserBack';
import { type Place, placeOf, returnTo } from '../web/focus';

// In a browser only: brings the focus back from windows, and gives them the browser's Back.

type OpenWindow = { dialog: HTMLDialogElement; opener: Place; requestClose: () => void };

/** The last one lies on top. */
const open: OpenWindow[] = [];

let isGoingForward = false;

/**
 * Back closes the window and leaves the screen beneath where it is, as on a phone. The browser has gone back by the time
 * it tells, so it is sent forward again. Navigation's own steps are no Back: a screen above the window has gone.
 */
askWindows((isOwnStep) => {
  const top = open.at(-1);
  if (isGoingForward) {
    isGoingForward = false;
    return true;
  }
  if (!top || isOwnStep) return false;
  isGoingForward = true;
  history.forward();
  top.requestClose();
  return true;
});

/** A window that comes back after a call must not bury what there was to say of it. */
function raiseAlert(): void {
  const alert = document.querySelector<HTMLDialogElement>('dialog.tessarin-alert[open]');
  alert?.close();
  alert?.showModal();
}

/** Opens a window over all but an alert and moves the focus into it. The function returned closes it. */
export function openWindow(dialog: HTMLDialogElement, requestClose: () => void): () => void {
  const opened: OpenWindow = { dialog, requestClose, opener: placeOf(document.activeElement) };
  open.push(opened);
  if (dialog.showModal) dialog.showModal();
  else dialog.open = true;
  raiseAlert();
  // Its name is read out first. Left to itself, the browser may choose the backdrop.
  dialog.focus({ preventScroll: true });
  return () => closeWindow(opened);
}

const TAB_STOPS = 'a[href], button, input, select, textarea, iframe, [tabindex]';

/** From the last stop of a window to its first and back, in place of out of the page. */
export function tabRound(dialog: HTMLDialogElement, isBackwards: boolean): boolean {
  const stops = Array.from(dialog.querySelectorAll<HTMLElement>(TAB_STOPS)).filter(
    (stop) => stop.tabIndex >= 0 && !stop.matches(':disabled') && stop.getClientRects().length > 0,
  );
  const [end, start] = isBackwards ? [stops[0], stops.at(-1)] : [stops.at(-1), stops[0]];
  const focused = document.activeElement;
  if (start && focused !== end && !(isBackwards && focused === dialog)) return false;
  start?.focus();
  return true;
}

/**
 * The browser would return the focus by itself, but to nowhere when a window and the one it was opened from close
 * together: the second then returns it into the first.
 */
function closeWindow({ dialog, opener }: OpenWindow): void {
  open.splice(
    open.findIndex((it) => it.dialog === dialog),
    1,
  );
  for (const above of open) {
    if (above.opener.includes(dialog)) above.opener = opener;
  }
  if (dialog.close) dialog.close();
  else dialog.open = false;
  returnTo(opener);
}
