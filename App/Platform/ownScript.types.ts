/** How a page of the app's own, which comes as one text, runs its script. */
export type OwnScript = (code: string) => {
  tag: string;
  /** What its policy must allow for that. */
  source: string;
};
