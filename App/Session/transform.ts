/** The ways to change an answer to an identity challenge, by the names that employers' forms use. */
const rewrites = new Map<string, (text: string) => string>([
  ['lowercase', (text) => text.toLowerCase()],
  ['uppercase', (text) => text.toUpperCase()],
  ['digits', (text) => text.replace(/\D/g, '')],
  ['alphanumeric', (text) => text.replace(/[^\p{L}\p{N}]/gu, '')],
]);

/** The ways to join the answers of several fields. */
const joints = new Map<string, string>([
  ['concatenate', ''],
  ['hyphenate', '-'],
]);

/**
 * Changes an answer into the format of the employer's records. If the operation is missing or unknown, a text stays as
 * it is, and only the first text of a list is used.
 */
export function transform(value: string | string[], operation = ''): string {
  if (typeof value === 'string') return rewrites.get(operation)?.(value) ?? value;
  const joint = joints.get(operation);
  return joint === undefined ? (value[0] ?? '') : value.join(joint);
}
