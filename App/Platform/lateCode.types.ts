/**
 * Loads a part of the app's code. In browsers, the file may no longer exist if a new release was installed while the
 * page was open. Then the app restarts, and the promise never resolves.
 */
export type LateCode = <Part>(load: () => Promise<Part>) => Promise<Part>;
