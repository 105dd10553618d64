/** Ends the current request with this status and error message. */
export function refuse(statusCode: number, why: string): never {
  throw Object.assign(new Error(why), { statusCode });
}
