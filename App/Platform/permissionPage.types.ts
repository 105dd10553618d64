/**
 * Opens a page on which another service asks the member for permission, and which links back to the app. Rejects if the
 * address is not a web page.
 */
export type OpenPermissionPage = (url: string) => Promise<void>;
