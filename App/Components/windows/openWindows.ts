import { askWindows } from '../../Navigation/browserBack';
import { reopen } from '../../Platform/reopen';
import { type Place, placeOf, returnTo } from '../web/focus';

// For browsers only: restores the focus when a window closes, and lets the browser's Back button close windows.

type OpenWindow = { dialog: HTMLDialogElement; opener: Place; requestClose: () => void };

/** The last one is on top. */
const open: OpenWindow[] = [];

let isGoingForward = false;

/**
 * As on a phone, Back closes the window and keeps the screen below. The browser has already gone back when it reports
 * this, so it is sent forward again. Steps that the app's own navigation makes don't count, because they only close a
 * screen above the window.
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

/** After a call, its window reopens on top of everything; an alert must stay above it. */
function raiseAlert(): void {
  const alert = document.querySelector<HTMLDialogElement>('dialog.tessarin-alert[open]');
  if (alert) reopen(alert);
}

/** Opens a window below any alert and moves the focus into it. Returns the function that closes it. */
export function openWindow(dialog: HTMLDialogElement, requestClose: () => void): () => void {
  const opened: OpenWindow = { dialog, requestClose, opener: placeOf(document.activeElement) };
  open.push(opened);
  if (dialog.showModal) dialog.showModal();
  else dialog.open = true;
  raiseAlert();
  // Focus the dialog itself, so that its name is read out. The browser might choose the backdrop.
  dialog.focus({ preventScroll: true });
  return () => closeWindow(opened);
}

/**
 * At the second back gesture, browsers on phones close dialogs without asking, sometimes several at once. This shows those
 * again that the app has not closed, in the same order.
 */
export function keepOpen(): void {
  const lowest = open.findIndex(({ dialog }) => !dialog.open);
  if (lowest < 0) return;
  for (const { dialog } of open.slice(lowest)) reopen(dialog);
  open.at(-1)?.dialog.focus({ preventScroll: true });
  raiseAlert();
}

const TAB_STOPS = 'a[href], button, input, select, textarea, iframe, [tabindex]';

/** Keeps the Tab key within the window: after the last control comes the first. Returns whether it moved the focus. */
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
 * The browser's own way to restore the focus fails when a window closes together with the one from which it was opened:
 * the focus would go into the closed window.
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
