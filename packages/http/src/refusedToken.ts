/** Answers with the token that is good in place of a refused one, or with nothing when there is none. */
type Replace = (refused: string) => Promise<string | undefined>;

let replace: Replace = async () => undefined;

/** Says how a request whose token was refused gets a new one. */
export function replaceRefusedTokens(how: Replace): void {
  replace = how;
}

const asked = new Map<string, Promise<string | undefined>>();

/** Requests that are refused together wait for the same answer. */
export function tokenInPlaceOf(refused: string): Promise<string | undefined> {
  const pending = asked.get(refused) ?? replace(refused).finally(() => asked.delete(refused));
  asked.set(refused, pending);
  return pending;
}
