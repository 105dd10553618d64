/** Includes a script in one of the app's own HTML pages, which are a single text. */
export type OwnScript = (code: string) => {
  tag: string;
  /** The source that the page's security policy must allow. */
  source: string;
};
