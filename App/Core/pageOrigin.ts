/** The origin of a web page, or nothing when the address is no page on the web. */
export function pageOrigin(address: unknown): string | undefined {
  try {
    const { protocol, origin } = new URL(String(address));
    return protocol === 'https:' || protocol === 'http:' ? origin : undefined;
  } catch {
    return undefined;
  }
}
