/** Query keys whose values give access to an account or belong to a running sign-in. */
const KEYS = [
  'access_token',
  'id_token',
  'id_token_hint',
  'refresh_token',
  'secondary_access_token',
  'token',
  'tessarin_jwt',
  'jwt',
  'ticket',
  'code',
  'code_verifier',
  'state',
  'nonce',
  'password',
  'new_password',
  'client_secret',
  'authorization',
];

// The second form is for an address inside another address's query, where "?", "&", "#" and "=" are encoded.
const SECRETS = new RegExp(
  `((?:^|[?&#])(?:${KEYS.join('|')})=)[^&#\\s"]+|((?:%3F|%26|%23)(?:${KEYS.join('|')})%3D)(?:(?!%26|%23)[^&#\\s"])+`,
  'gi',
);

/** Replaces the values of secret keys with "***" in every address in the text, both in queries and in fragments. */
export function blankSecrets(text: string): string {
  return text.replace(SECRETS, (_, plain?: string, encoded?: string) => `${plain ?? encoded}***`);
}
