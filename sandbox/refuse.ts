/** Ends a request that asks for what cannot be: the answer has this status and says why. */
export function refuse(statusCode: number, why: string): never {
  throw Object.assign(new Error(why), { statusCode });
}
