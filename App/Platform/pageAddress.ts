/** An app on a phone has no address. */
export function clearAllQueryParamsAndHash(): void {}
