/**
 * How long to wait before the next try, in milliseconds. Each pause is twice as long as the last one, up to the longest. A
 * random part of it is left out: thousands of phones that have failed together must not come back together.
 */
export const pauseAfter = (failures: number, first: number, longest: number, chance = Math.random()): number =>
  Math.min(first * 2 ** (failures - 1), longest) * (1 - chance / 4);

const LONGEST_SPREAD = 3000;

/** How long to wait before a reading that many phones begin at the same moment, such as after a message to all members. */
export const spreadOut = (chance = Math.random()): number => chance * LONGEST_SPREAD;
