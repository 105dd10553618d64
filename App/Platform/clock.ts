/** The one place that reads the time, so that a test can set it. */
export const clock = {
  now: (): number => Date.now(),
};
