import { createHttpClient } from '@tessarin/http';
import { useSyncExternalStore } from 'react';
import { Modal, StyleSheet } from 'react-native';
import { SafeAreaView } from 'react-native-safe-area-context';
import { WebView } from 'react-native-webview';
import { createListeners } from './listeners';
import type { Credentials, SignInRequest } from './signInBrowser.types';
import type { WireTokens } from './signInFlow';

/**
 * Signs in to the sandbox in development builds. The package for real sign-ins requires https, which the sandbox
 * doesn't have.
 */

/**
 * The example from RFC 7636. Phones can't calculate such a pair without a package, and the sandbox has nothing to
 * protect.
 */
const VERIFIER = 'dBjftJeZ4CVP-mB92K27uhbUJU1p1r_wW1gFWFOEjXk';
const CHALLENGE = 'E9Melhoa2OwvFrEMTJguCHaoeK1t8URWbuGJSstw-cM';

type Page = {
  address: string;
  isEphemeral: boolean;
  onNavigate(address: string): void;
  onClose(): void;
};

const changes = createListeners<void>();
let page: Page | null = null;

function show(next: Page | null): void {
  page = next;
  changes.tell();
}

/** Placed at the root of the app, so that the sign-in pages cover every screen. */
export function SandboxPages() {
  const shown = useSyncExternalStore(changes.add, () => page);
  if (!shown) return null;
  return (
    <Modal animationType="slide" onRequestClose={shown.onClose}>
      <SafeAreaView style={styles.fill}>
        <WebView
          source={{ uri: shown.address }}
          incognito={shown.isEphemeral}
          onNavigationStateChange={({ url }) => shown.onNavigate(url)}
        />
      </SafeAreaView>
    </Modal>
  );
}

export async function signInToSandbox(request: SignInRequest): Promise<Credentials> {
  const { issuer, clientId, scope, audience, connection, parameters, ephemeral } = request;
  const returnAddress = new URL('/signed-in.html', issuer).href;
  const query = new URLSearchParams({
    response_type: 'code',
    client_id: clientId,
    redirect_uri: returnAddress,
    scope,
    audience,
    ...(connection && { connection }),
    ...parameters,
    code_challenge: CHALLENGE,
    code_challenge_method: 'S256',
  });
  const answer = await new Promise<URLSearchParams>((resolve, reject) =>
    show({
      address: `${issuer}/authorize?${query}`,
      isEphemeral: ephemeral,
      onNavigate: (address) => {
        if (address.startsWith(returnAddress)) resolve(new URLSearchParams(address.split('?')[1]));
      },
      onClose: () => reject(new Error('The sign-in was cancelled')),
    }),
  ).finally(() => show(null));
  const code = answer.get('code');
  if (!code) throw new Error(answer.get('error_description') ?? 'The sign-in gave no answer');

  const sandbox = createHttpClient({ baseURL: issuer, headers: { 'Content-Type': 'application/json' } });
  const { data, problem } = await sandbox.post<WireTokens>('/oauth/token', {
    grant_type: 'authorization_code',
    client_id: clientId,
    code,
    code_verifier: VERIFIER,
    redirect_uri: returnAddress,
  });
  if (!data?.access_token) throw new Error(problem ?? 'The sign-in gave no tokens');
  return {
    accessToken: data.access_token,
    idToken: data.id_token,
    refreshToken: data.refresh_token,
    expiresIn: data.expires_in,
  };
}

const styles = StyleSheet.create({ fill: { flex: 1 } });
