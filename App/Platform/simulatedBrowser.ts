import { inPhoneLanguage } from './phoneQuestion';
import { simulatedPhone } from './simulatedPhone';

const STYLE = `
.sign-in-page {
  display: grid; grid-template-rows: 52px 1fr; width: 100%; height: 100%; max-width: none; max-height: none;
  padding: 0; border: 0; background: #FFFCFA; color: #212020; font: 15px system-ui, sans-serif;
}
.sign-in-page header { display: grid; grid-template-columns: 1fr auto 1fr; align-items: center; background: #FFEFE2; }
.sign-in-page.dark { background: #212020; color: #FFEFE2; }
.sign-in-page.dark header { background: #373736; }
.sign-in-page button {
  justify-self: start; min-height: 44px; padding: 0 16px; border: 0; background: none; color: inherit; font: inherit;
  font-weight: 600; cursor: pointer;
}
.sign-in-page iframe { width: 100%; height: 100%; border: 0; }`;

type BrowserPage = {
  title: string;
  address: string;
  onCancel: () => void;
  /** Sets attributes of the frame before it loads. */
  prepare: (frame: HTMLIFrameElement) => void;
};

/** Shows a page above the app, as a phone does with its system browser. */
export function openBrowserPage({ title, address, onCancel, prepare }: BrowserPage) {
  const page = document.createElement('dialog');
  page.className = `sign-in-page ${simulatedPhone.settings.colorScheme}`;
  page.ariaLabel = title;
  page.appendChild(document.createElement('style')).textContent = STYLE;

  const bar = page.appendChild(document.createElement('header'));
  const cancel = bar.appendChild(document.createElement('button'));
  cancel.textContent = inPhoneLanguage('Cancel', 'Annuler');
  bar.appendChild(document.createElement('span')).textContent = new URL(address).host;

  const frame = page.appendChild(document.createElement('iframe'));
  frame.title = title;
  prepare(frame);
  frame.src = address;

  cancel.onclick = onCancel;
  page.oncancel = onCancel;
  document.body.append(page);
  page.showModal();
  return { page, frame };
}
