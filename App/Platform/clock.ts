/** All code reads the time from here, so that tests can set it. */
export const clock = {
  now: (): number => Date.now(),
};
