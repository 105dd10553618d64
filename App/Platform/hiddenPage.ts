import { returnAddress, type ShowPage } from './signInFlow';

const LONGEST_WAIT_MS = 10_000;

function openHidden(address: string): HTMLIFrameElement {
  const frame = document.createElement('iframe');
  frame.hidden = true;
  frame.src = address;
  return document.body.appendChild(frame);
}

/** For signing in without the member: the provider either uses its existing session or refuses. */
export const showHidden: ShowPage = (address, giveUp) => {
  const frame = openHidden(address);
  const timer = setTimeout(() => giveUp(new Error('The sign-in took too long')), LONGEST_WAIT_MS);
  return () => {
    clearTimeout(timer);
    frame.remove();
  };
};

/** Uses a hidden page, because the provider's cookies are not sent with requests from another site. */
export function clearSession(issuer: string, clientId: string): void {
  const query = new URLSearchParams({ client_id: clientId, returnTo: returnAddress() });
  const frame = openHidden(`${issuer}/v2/logout?${query}`);
  setTimeout(() => frame.remove(), LONGEST_WAIT_MS);
}
