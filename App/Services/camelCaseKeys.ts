import { isRecord } from '@tessarin/shape';

const camelCase = (key: string) =>
  key.replace(/_+([a-z\d])/gi, (match, letter: string, place: number) => (place ? letter.toUpperCase() : match));

/** A service's record with the keys that the app uses, at every depth: `last_viewed_at` becomes `lastViewedAt`. */
export function camelCaseKeys(value: unknown): unknown {
  if (Array.isArray(value)) return value.map(camelCaseKeys);
  if (!isRecord(value)) return value;
  return Object.fromEntries(Object.entries(value).map(([key, entry]) => [camelCase(key), camelCaseKeys(entry)]));
}
