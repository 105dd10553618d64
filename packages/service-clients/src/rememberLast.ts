/** Keeps only the newest client, because an older one would keep the token of a past session. */
export function rememberLast<Client>() {
  let last: { key: string; client: Client } | undefined;
  return (key: string, make: () => Client): Client => {
    if (last?.key === key) return last.client;
    last = { key, client: make() };
    return last.client;
  };
}
