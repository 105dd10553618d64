/** The origin of a web page, or undefined if the address is not http or https. */
export function pageOrigin(address: unknown): string | undefined {
  try {
    const { protocol, origin } = new URL(String(address));
    return protocol === 'https:' || protocol === 'http:' ? origin : undefined;
  } catch {
    return undefined;
  }
}
