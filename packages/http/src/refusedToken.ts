/** Returns a new token for a refused one, or undefined if there is none. */
type Replace = (refused: string) => Promise<string | undefined>;

let replace: Replace = async () => undefined;

/** Sets the function that gets a new token. */
export function replaceRefusedTokens(how: Replace): void {
  replace = how;
}

const asked = new Map<string, Promise<string | undefined>>();

/** Requests refused at the same time share one new token. */
export function tokenInPlaceOf(refused: string): Promise<string | undefined> {
  const pending = asked.get(refused) ?? replace(refused).finally(() => asked.delete(refused));
  asked.set(refused, pending);
  return pending;
}
