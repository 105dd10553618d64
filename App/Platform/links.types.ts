/** Opens an address outside the app. Fails for every scheme but those that the app has a use for. */
export type OpenExternal = (url: string) => Promise<void>;
