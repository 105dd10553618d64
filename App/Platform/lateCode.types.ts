/**
 * Fetches a part of the app's code that comes late. In a browser it can be gone for good, since a new release has replaced
 * the files of a page that is still open. Then the app starts anew, and the promise stays open until it does.
 */
export type LateCode = <Part>(load: () => Promise<Part>) => Promise<Part>;
