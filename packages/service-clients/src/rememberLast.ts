/** Keeps the client last asked for, and no other: an older one would keep the token of a past session alive. */
export function rememberLast<Client>() {
  let last: { key: string; client: Client } | undefined;
  return (key: string, make: () => Client): Client => {
    if (last?.key === key) return last.client;
    last = { key, client: make() };
    return last.client;
  };
}
