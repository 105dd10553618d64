/** The changes that a deep merge accepts: any part of a record, at any depth. Lists and dates are replaced whole. */
export type DeepPartial<Value> = Value extends readonly unknown[] | Date
  ? Value
  : Value extends object
    ? { [Key in keyof Value]?: DeepPartial<Value[Key]> }
    : Value;

type Fields = Record<string, unknown>;

/** Whether the value is an ordinary record, and not a list, a date or an instance of a class. */
export function isPlainRecord(value: unknown): value is Fields {
  if (typeof value !== 'object' || value === null) return false;
  const prototype = Object.getPrototypeOf(value);
  return prototype === Object.prototype || prototype === null;
}

function merge(base: Fields, patch: Fields): Fields {
  let merged = base;
  for (const [key, value] of Object.entries(patch)) {
    // A parsed answer can contain this key, and assigning it would change the prototype.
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
 * Returns a new record with `patch` merged into `base`. Nested records are merged key by key; lists, dates and simple
 * values are replaced. No key is ever removed. Unchanged parts are shared with `base`, so that components which use
 * them aren't drawn again.
 */
export function deepMerge<Base extends object>(base: Base, patch: DeepPartial<NoInfer<Base>>): Base {
  return merge(base as Fields, patch as Fields) as Base;
}
