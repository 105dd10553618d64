/** What a deep merge may change: any part of a record, at any depth. Lists and dates change whole. */
export type DeepPartial<Value> = Value extends readonly unknown[] | Date
  ? Value
  : Value extends object
    ? { [Key in keyof Value]?: DeepPartial<Value[Key]> }
    : Value;

type Fields = Record<string, unknown>;

/** A record written as one: no list, no date, nothing with a class of its own. */
export function isPlainRecord(value: unknown): value is Fields {
  if (typeof value !== 'object' || value === null) return false;
  const prototype = Object.getPrototypeOf(value);
  return prototype === Object.prototype || prototype === null;
}

function merge(base: Fields, patch: Fields): Fields {
  let merged = base;
  for (const [key, value] of Object.entries(patch)) {
    // A parsed answer can hold this key as its own; writing it would change the prototype.
    if (key === '__proto__') continue;
    const old = Object.hasOwn(base, key) ? base[key] : undefined;
    const next = isPlainRecord(old) && isPlainRecord(value) ? merge(old, value) : value;
    if (next === old && Object.hasOwn(base, key)) continue;
    if (merged === base) merged = { ...base };
    merged[key] = next;
  }
  return merged;
}

/**
 * A new record with `patch` laid over `base`: nested records merge key by key, while lists, dates and scalars are
 * replaced whole. No key is ever removed. What the patch does not change is shared with `base`, so that nothing that
 * reads it is drawn again.
 */
export function deepMerge<Base extends object>(base: Base, patch: DeepPartial<NoInfer<Base>>): Base {
  return merge(base as Fields, patch as Fields) as Base;
}
