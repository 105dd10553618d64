import { webcrypto } from 'node:crypto';
import { BroadcastChannel } from 'node:worker_threads';
import { signInBrowser } from './signInBrowser.web';
import { challengeOf } from './signInFlow';

Object.defineProperty(globalThis, 'crypto', { value: webcrypto });
Object.assign(globalThis, { BroadcastChannel });

const request = {
  issuer: 'https://id.example.org',
  clientId: 'app',
  scope: 'openid offline_access',
  audience: 'https://api.example.org',
  connection: null,
  silent: false,
  ephemeral: false,
  parameters: { prompt: 'login' },
};

const answer = (fields: Record<string, string>, origin = location.origin) =>
  window.dispatchEvent(new MessageEvent('message', { origin, data: { signedIn: `?${new URLSearchParams(fields)}` } }));

const tokenRequests: Record<string, string>[] = [];

function provideTokens(nonce: string) {
  const idToken = `e30.${Buffer.from(JSON.stringify({ sub: 'maya', nonce })).toString('base64url')}.signature`;
  const tokens = { access_token: 'access', id_token: idToken, refresh_token: 'refresh', expires_in: 3600 };
  globalThis.fetch = async (_url, init) => {
    tokenRequests.push(JSON.parse(String(init?.body)));
    return new Response(JSON.stringify(tokens), { headers: { 'Content-Type': 'application/json' } });
  };
}

/** Starts a sign-in and waits until the provider's page is requested. */
async function begin() {
  const popup = { closed: false, focus: () => {}, close: jest.fn(), location: { replace: (_address: string) => {} } };
  const asked = new Promise<string>((resolve) => {
    popup.location.replace = resolve;
  });
  jest.spyOn(window, 'open').mockReturnValue(popup as unknown as Window);
  const credentials = signInBrowser.authorize(request);
  credentials.catch(() => undefined);
  const query = new URL(await asked).searchParams;
  return { popup, credentials, query, state: String(query.get('state')), nonce: String(query.get('nonce')) };
}

afterEach(() => jest.useRealTimers());

test('the challenge is calculated as providers expect it', async () => {
  // The example from RFC 7636.
  const verifier = 'dBjftJeZ4CVP-mB92K27uhbUJU1p1r_wW1gFWFOEjXk';
  expect(await challengeOf(verifier)).toBe('E9Melhoa2OwvFrEMTJguCHaoeK1t8URWbuGJSstw-cM');
});

test('a code and its verifier are exchanged for tokens', async () => {
  const { popup, credentials, query, state, nonce } = await begin();
  provideTokens(nonce);
  answer({ code: 'code-1', state });
  await expect(credentials).resolves.toMatchObject({ accessToken: 'access', refreshToken: 'refresh', expiresIn: 3600 });
  expect(popup.close).toHaveBeenCalled();
  const [sent] = tokenRequests;
  expect(sent).toMatchObject({ code: 'code-1', redirect_uri: query.get('redirect_uri') });
  expect(await challengeOf(String(sent?.code_verifier))).toBe(query.get('code_challenge'));
});

test('only answers from our own page and for this attempt are accepted', async () => {
  const { credentials, state } = await begin();
  answer({ error: 'access_denied', error_description: 'From elsewhere', state }, 'https://evil.example');
  answer({ error: 'access_denied', error_description: 'Of another attempt', state: 'guessed' });
  window.dispatchEvent(new MessageEvent('message', { origin: location.origin, data: null }));
  answer({ error: 'access_denied', error_description: 'Failed to run login actions.', state });
  await expect(credentials).rejects.toThrow('Failed to run login actions.');
});

test('tokens of another sign-in are refused', async () => {
  const { credentials, state } = await begin();
  provideTokens('of somebody else');
  answer({ code: 'code-1', state });
  await expect(credentials).rejects.toThrow('The tokens belong to another sign-in');
});

test('a window that seems closed ends the attempt only when the member is back in the app', async () => {
  const hasFocus = jest.spyOn(document, 'hasFocus').mockReturnValue(false);
  jest.useFakeTimers();
  const { popup, credentials } = await begin();
  const outcome = jest.fn();
  credentials.catch(({ message }) => outcome(message));
  popup.closed = true;
  await jest.advanceTimersByTimeAsync(60_000);
  expect(outcome).not.toHaveBeenCalled();
  hasFocus.mockReturnValue(true);
  await jest.advanceTimersByTimeAsync(2_000);
  expect(outcome).toHaveBeenCalledWith('The sign-in window was closed');
});

test('a second try brings back the same window, or ends the attempt if it was closed', async () => {
  const { popup, credentials } = await begin();
  popup.focus = jest.fn();
  expect(signInBrowser.returnToPage()).toBe('shown');
  expect(popup.focus).toHaveBeenCalled();
  popup.closed = true;
  expect(signInBrowser.returnToPage()).toBe('closed');
  await expect(credentials).rejects.toThrow('The sign-in window was closed');
  expect(signInBrowser.returnToPage()).toBeUndefined();
});

test('a blocked window is reported at once', async () => {
  jest.spyOn(window, 'open').mockReturnValue(null);
  await expect(signInBrowser.authorize(request)).rejects.toThrow('The browser blocked the sign-in window');
});
