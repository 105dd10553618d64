import type { Alert, AlertButton, SetAlertsAside } from './alert.types';
import { alertStyle } from './alertStyle';
import { reopen } from './reopen';

/**
 * The browser's own alert has only one button and blocks the page. This one is outside the app's React tree, so it
 * stays open even if the screen that opened it closes. The browser's modal dialog keeps the focus inside, restores it
 * afterwards, and lies above everything else, even open sheets.
 */

type Request = { title: string; message: string; buttons: AlertButton[]; cancelable: boolean };

/** Only the first one is visible. */
const requests: Request[] = [];
let shown: HTMLDialogElement | undefined;

/** Within this time, members can't have read an alert. */
const UNREAD_MS = 400;

function addText(dialog: HTMLElement, tag: string, text: string, labels: 'aria-labelledby' | 'aria-describedby') {
  const element = dialog.appendChild(document.createElement(tag));
  element.id = `alert-${tag}`;
  element.textContent = text;
  dialog.setAttribute(labels, element.id);
}

function hide() {
  shown?.close();
  shown?.remove();
  shown = undefined;
}

function show({ title, message, buttons, cancelable }: Request) {
  const dialog = document.createElement('dialog');
  dialog.className = 'tessarin-alert';
  dialog.dataset.testid = 'alert';
  dialog.setAttribute('role', 'alertdialog');
  const style = dialog.appendChild(document.createElement('style'));
  style.textContent = alertStyle;
  if (title) addText(dialog, 'h2', title, 'aria-labelledby');
  if (message) addText(dialog, 'p', message, title ? 'aria-describedby' : 'aria-labelledby');

  const cancelButton = buttons.find((button) => button.style === 'cancel');
  const row = dialog.appendChild(document.createElement('div'));
  const elements = buttons.map((button) => {
    const element = row.appendChild(document.createElement('button'));
    element.type = 'button';
    element.className = button.style ?? 'default';
    element.textContent = button.text;
    element.autofocus = button === cancelButton;
    element.onclick = () => close(button);
    return element;
  });

  function close(choice?: AlertButton) {
    hide();
    requests.shift();
    const next = requests[0];
    if (next) show(next);
    choice?.onPress?.();
  }

  const dismiss = () => cancelable && close(cancelButton);

  // Close when Escape is released, not pressed: a sheet below listens for the release, and would close as well.
  let escapeIsDown = false;
  const openedAt = performance.now();
  dialog.onkeydown = (event) => {
    // Some people press Enter twice, or hold it. That is meant for the button that opened the alert.
    const isUnread = event.repeat || performance.now() - openedAt < UNREAD_MS;
    if (isUnread && (event.key === 'Enter' || event.key === ' ')) event.preventDefault();
    if (event.key !== 'Escape' && event.key !== 'Tab') return;
    event.preventDefault();
    if (event.key === 'Escape') {
      escapeIsDown = true;
    } else {
      const focused = elements.indexOf(document.activeElement as HTMLButtonElement);
      elements.at((focused + (event.shiftKey ? -1 : 1)) % elements.length)?.focus();
    }
  };
  dialog.onkeyup = (event) => {
    event.stopPropagation();
    if (event.key === 'Escape' && escapeIsDown) dismiss();
  };
  // The back gesture of browsers on phones.
  dialog.oncancel = (event) => {
    event.preventDefault();
    dismiss();
  };

  // At the second back gesture, browsers on phones close the dialog anyway. But the app still waits for the answer, and no
  // other alert can appear before.
  dialog.onclose = () => {
    if (shown === dialog && !dialog.open) reopen(dialog);
  };

  document.body.append(dialog);
  dialog.showModal();
  shown = dialog;
}

function add(...more: Request[]) {
  requests.push(...more);
  if (requests[0] && !shown) show(requests[0]);
}

export const alert: Alert = (title, message = '', buttons = [], { cancelable = true } = {}) => {
  add({ title, message, buttons: buttons.length > 0 ? buttons : [{ text: 'OK' }], cancelable });
};

export const setAlertsAside: SetAlertsAside = () => {
  const waiting = requests.splice(0);
  hide();
  return () => add(...waiting);
};
