import { createHttpClient } from '@tessarin/http';
import { openChannel } from './openChannel';
import type { Credentials, SignInRequest } from './signInBrowser.types';

/**
 * Signs in with an authorization code. Only the code appears in addresses, and it is useless without the verifier,
 * which never leaves this page.
 */

/** Shows the provider's page and returns the function that removes it. `giveUp` ends the attempt. */
export type ShowPage = (address: string, giveUp: (reason: Error) => void) => () => void;

export type WireTokens = { access_token: string; id_token: string; refresh_token?: string; expires_in: number };
type Refusal = { error?: string; error_description?: string };

/** The provider sends the member to this page, which passes the answer on and closes itself. */
export const returnAddress = () => `${location.origin}${process.env.EXPO_BASE_URL ?? ''}/signed-in.html`;

const base64url = (bytes: Uint8Array) =>
  btoa(String.fromCharCode(...bytes))
    .replaceAll('+', '-')
    .replaceAll('/', '_')
    .replaceAll('=', '');

const randomText = () => base64url(crypto.getRandomValues(new Uint8Array(32)));

export async function challengeOf(verifier: string): Promise<string> {
  return base64url(new Uint8Array(await crypto.subtle.digest('SHA-256', new TextEncoder().encode(verifier))));
}

function nonceOf(idToken: string): unknown {
  const payload = idToken.split('.')[1] ?? '';
  return JSON.parse(atob(payload.replaceAll('-', '+').replaceAll('_', '/'))).nonce;
}

/**
 * Waits for the answer to one attempt. If the provider isolates its pages, the page can't send a message to this
 * window, so it uses the broadcast channel.
 */
function listenForAnswer(state: string, onAnswer: (answer: URLSearchParams) => void): () => void {
  const take = (message: unknown) => {
    const { signedIn } = (message ?? {}) as { signedIn?: unknown };
    const answer = new URLSearchParams(typeof signedIn === 'string' ? signedIn : '');
    if (answer.get('state') === state) onAnswer(answer);
  };
  const takeFromWindow = ({ origin, data }: MessageEvent) => {
    if (origin === location.origin) take(data);
  };
  const channel = openChannel('sign-in');
  channel?.addEventListener('message', ({ data }) => take(data));
  window.addEventListener('message', takeFromWindow);
  return () => {
    channel?.close();
    window.removeEventListener('message', takeFromWindow);
  };
}

let giveUpCurrent = (_reason: Error) => {};

function askProvider(address: string, state: string, showPage: ShowPage): Promise<URLSearchParams> {
  // A new attempt ends the previous one.
  giveUpCurrent(new Error('Another sign-in took the place of this one'));
  let stopListening = () => {};
  let removePage = () => {};
  return new Promise<URLSearchParams>((resolve, reject) => {
    giveUpCurrent = reject;
    stopListening = listenForAnswer(state, resolve);
    removePage = showPage(address, reject);
  }).finally(() => {
    stopListening();
    removePage();
  });
}

export async function signIn(request: SignInRequest, showPage: ShowPage): Promise<Credentials> {
  const { issuer, clientId, scope, audience, connection, silent, parameters } = request;
  const [state, nonce, verifier] = [randomText(), randomText(), randomText()];
  const query = new URLSearchParams({
    response_type: 'code',
    client_id: clientId,
    redirect_uri: returnAddress(),
    scope,
    audience,
    ...(connection && { connection }),
    ...parameters,
    ...(silent && { prompt: 'none' }),
    state,
    nonce,
    code_challenge: await challengeOf(verifier),
    code_challenge_method: 'S256',
  });
  const answer = await askProvider(`${issuer}/authorize?${query}`, state, showPage);
  const code = answer.get('code');
  if (!code) throw new Error(answer.get('error_description') ?? answer.get('error') ?? 'The sign-in gave no answer');

  const headers = { 'Content-Type': 'application/json' };
  const provider = createHttpClient({ baseURL: issuer, headers, timeout: 50_000 });
  const { ok, data, problem } = await provider.post<WireTokens & Refusal>('/oauth/token', {
    grant_type: 'authorization_code',
    client_id: clientId,
    code,
    code_verifier: verifier,
    redirect_uri: returnAddress(),
  });
  if (!ok || !data) throw new Error(data?.error_description ?? data?.error ?? problem ?? 'The sign-in gave no tokens');
  if (nonceOf(data.id_token) !== nonce) throw new Error('The tokens belong to another sign-in');
  return {
    accessToken: data.access_token,
    idToken: data.id_token,
    refreshToken: data.refresh_token,
    expiresIn: data.expires_in,
  };
}
