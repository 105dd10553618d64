import type { Alert, AlertButton, SetAlertsAside } from './alert.types';
import { alertStyle } from './alertStyle';

/**
 * A browser's own alert has one button and stops the page, so this draws one. It stands outside the app's tree and works
 * whatever becomes of the screen that asked. The browser's modal dialog keeps the focus inside, gives it back, and lies
 * above everything, open sheets included.
 */

type Request = { title: string; message: string; buttons: AlertButton[]; cancelable: boolean };

/** The first one is on show. */
const requests: Request[] = [];
let shown: HTMLDialogElement | undefined;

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

  // A sheet below listens for the release of the Escape key: closed any earlier, the alert would let it close as well.
  let escapeIsDown = false;
  dialog.onkeydown = (event) => {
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
  // The back gesture of a phone's browser.
  dialog.oncancel = (event) => {
    event.preventDefault();
    dismiss();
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
