/**
 * How long to wait before the next try, in milliseconds. Each pause is twice as long as the last one, up to the longest. A
 * random part of it is left out: thousands of phones that have failed together must not come back together.
 */
export const pauseAfter = (failures: number, first: number, longest: number, chance = Math.random()): number =>
  Math.min(first * 2 ** (failures - 1), longest) * (1 - chance / 4);
