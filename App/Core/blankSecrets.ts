/** Query keys whose values open an account, or belong to a sign-in on its way. */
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

// The second form is an address inside another's query: there the signs are encoded, and the value ends at the next one.
const SECRETS = new RegExp(
  `((?:^|[?&#])(?:${KEYS.join('|')})=)[^&#\\s"]+|((?:%3F|%26|%23)(?:${KEYS.join('|')})%3D)(?:(?!%26|%23)[^&#\\s"])+`,
  'gi',
);

/** The same text with the values of secret keys blanked in every address it holds, in the query and in the fragment. */
export function blankSecrets(text: string): string {
  return text.replace(SECRETS, (_, plain?: string, encoded?: string) => `${plain ?? encoded}***`);
}
