/**
 * Opens a page on which another service asks the member for something, and from which a link leads back into the app.
 * Fails for anything but a web page.
 */
export type OpenPermissionPage = (url: string) => Promise<void>;
