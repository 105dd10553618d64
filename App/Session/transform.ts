/** How one answer to an identity challenge is rewritten, by the name that the employer's form gives. */
const rewrites = new Map<string, (text: string) => string>([
  ['lowercase', (text) => text.toLowerCase()],
  ['uppercase', (text) => text.toUpperCase()],
  ['digits', (text) => text.replace(/\D/g, '')],
  ['alphanumeric', (text) => text.replace(/[^\p{L}\p{N}]/gu, '')],
]);

/** How the answers of several fields become one. */
const joints = new Map<string, string>([
  ['concatenate', ''],
  ['hyphenate', '-'],
]);

/**
 * Brings what a member typed into the form that the employer's records have. Without an operation, or with one that this
 * version of the app does not know, a text stays as it is, and of a list the first text counts.
 */
export function transform(value: string | string[], operation = ''): string {
  if (typeof value === 'string') return rewrites.get(operation)?.(value) ?? value;
  const joint = joints.get(operation);
  return joint === undefined ? (value[0] ?? '') : value.join(joint);
}
