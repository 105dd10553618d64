/**
 * Checks data from outside when it arrives, since services, bots and links may send anything in any field. A shape
 * returns the usable part of a value, or undefined if there is none.
 */
export type Shape<Value> = (value: unknown) => Value | undefined;

/** The type that a shape returns. */
export type Shaped<From> = From extends Shape<infer Value> ? Value : never;

/** For functions that convert a record. The compiler asks them for each field, also for the optional ones. */
export type Listed<Of> = { [Field in keyof Required<Of>]: Of[Field] };

/**
 * For data that the app can't do without: throws if it is unusable, as if the request had failed. Treated as empty, it
 * would tell members that their data is gone.
 */
export function read<Value>(shape: Shape<Value>, answer: unknown): Value {
  const value = shape(answer);
  if (value === undefined) throw new TypeError('The service has answered something else');
  return value;
}

export const text: Shape<string> = (value) => (typeof value === 'string' ? value : undefined);
export const number: Shape<number> = (value) => (Number.isFinite(value) ? (value as number) : undefined);
export const flag: Shape<boolean> = (value) => (typeof value === 'boolean' ? value : undefined);
/** A date or a time. Without this check, an unreadable one would show as "a month ago". */
export const moment: Shape<string> = (value) => (Date.parse(String(value)) ? text(value) : undefined);

/** For values that are only passed on, and never shown or called. */
export const anything: Shape<unknown> = (value) => value;

/** Some services send ids as text and some as numbers. */
export const id: Shape<string> = (value) => text(value) || number(value)?.toString();

/** For values that are shown unchanged, such as "12" or 12. */
export const textOrNumber: Shape<string | number> = (value) => text(value) ?? number(value);

export const oneOf =
  <const Value extends string | number>(...values: readonly Value[]): Shape<Value> =>
  (value) =>
    values.find((known) => known === value);

/** Keeps the usable entries and drops malformed ones. */
export const listOf =
  <Entry>(entry: Shape<Entry>): Shape<Entry[]> =>
  (value) =>
    Array.isArray(value) ? value.map(entry).filter((found) => found !== undefined) : undefined;

/**
 * Like `listOf`, for lists that have a message when they are empty: fails if entries came but none was usable, because
 * "You have none" would be wrong.
 */
export const knownListOf =
  <Entry>(entry: Shape<Entry>): Shape<Entry[]> =>
  (value) => {
    const found = listOf(entry)(value);
    return found?.length || (Array.isArray(value) && value.length === 0) ? found : undefined;
  };

export const isRecord = (value: unknown): value is Record<string, unknown> =>
  typeof value === 'object' && value !== null && !Array.isArray(value);

/** Looks up a name from outside. With `table[name]`, "constructor" would find something in every object. */
export const entryOf = <Entry>(
  table: Readonly<Record<string, Entry>>,
  name: string | null | undefined,
): Entry | undefined => (typeof name === 'string' && Object.hasOwn(table, name) ? table[name] : undefined);

/** An object whose keys also come from outside; read it with `entryOf`. */
export const tableOf =
  <Entry>(entry: Shape<Entry>): Shape<Record<string, Entry>> =>
  (value) =>
    isRecord(value)
      ? Object.fromEntries(
          Object.entries(value).flatMap(([name, found]) => {
            const shaped = entry(found);
            return shaped === undefined ? [] : [[name, shaped]];
          }),
        )
      : undefined;

type Fields = Readonly<Record<string, Shape<unknown>>>;
type Known<Of extends Fields> = { [Name in keyof Of]: Shaped<Of[Name]> };
type Simplified<Of> = { [Name in keyof Of]: Of[Name] } & {};

/**
 * Keeps only the fields named here. Without one of the `needed` fields, the record is unusable; `optional` ones may be
 * missing. List every field that is read, and don't need one that the service may leave out.
 */
export const record =
  <Needed extends Fields, Optional extends Fields = Record<never, never>>(
    needed: Needed,
    optional?: Optional,
  ): Shape<Simplified<Known<Needed> & Partial<Known<Optional>>>> =>
  (value) => {
    if (!isRecord(value)) return undefined;
    const found: Record<string, unknown> = {};
    for (const [name, shape] of Object.entries({ ...optional, ...needed })) {
      const field = shape(Object.hasOwn(value, name) ? value[name] : undefined);
      if (field !== undefined) found[name] = field;
      else if (Object.hasOwn(needed, name)) {
        // Otherwise a misspelt field would only show as an empty page.
        if (process.env.NODE_ENV === 'development') console.warn(`Dropped a record without a usable "${name}":`, value);
        return undefined;
      }
    }
    return found as Simplified<Known<Needed> & Partial<Known<Optional>>>;
  };
