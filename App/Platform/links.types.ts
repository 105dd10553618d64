/** Opens an address outside the app. Rejects if the address has a scheme that the app doesn't allow. */
export type OpenExternal = (url: string) => Promise<void>;
