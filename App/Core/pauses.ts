/**
 * How long to wait before the next attempt, in milliseconds. Each pause is twice as long as the one before, up to the
 * longest, minus a random part, so that thousands of phones that failed together don't all try again at the same
 * moment.
 */
export const pauseAfter = (failures: number, first: number, longest: number, chance = Math.random()): number =>
  Math.min(first * 2 ** (failures - 1), longest) * (1 - chance / 4);

const LONGEST_SPREAD = 3000;

/**
 * A random delay for requests that many phones would otherwise send at the same moment, for example after a message to
 * all members.
 */
export const spreadOut = (chance = Math.random()): number => chance * LONGEST_SPREAD;
