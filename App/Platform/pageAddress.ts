/** Apps on phones have no address. */
export function clearAllQueryParamsAndHash(): void {}
