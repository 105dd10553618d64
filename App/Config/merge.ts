import { isRecord } from '@tessarin/shape';

/** Merges an environment's value into the default one: records key by key, everything else is replaced. */
export function mergeWithBase(base: unknown, value: unknown): unknown {
  if (!isRecord(value)) return value;
  const merged = isRecord(base) ? { ...base } : {};
  for (const [key, entry] of Object.entries(value)) merged[key] = mergeWithBase(merged[key], entry);
  return merged;
}

/** Compares configuration values, which are plain data, by content. */
export function sameContent(one: unknown, other: unknown): boolean {
  if (Array.isArray(one) && Array.isArray(other)) {
    return one.length === other.length && one.every((entry, index) => sameContent(entry, other[index]));
  }
  if (isRecord(one) && isRecord(other)) {
    const keys = Object.keys(one);
    return (
      keys.length === Object.keys(other).length &&
      keys.every((key) => Object.hasOwn(other, key) && sameContent(one[key], other[key]))
    );
  }
  return Object.is(one, other);
}
