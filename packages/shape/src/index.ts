/**
 * Puts right what comes from outside, where it arrives: services, bots and links may send anything under any name. A shape
 * answers with what is usable of a value, and with nothing when there is no use in it.
 */
export type Shape<Value> = (value: unknown) => Value | undefined;

/** What a shape answers with. */
export type Shaped<From> = From extends Shape<infer Value> ? Value : never;

/**
 * For a document without which nothing can go on: one that has no use is a failure, like one that never came. Taken for an
 * empty one, it would tell members that what they have is gone.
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

/** For what is handed on as it is, null too, and never drawn or called. */
export const anything: Shape<unknown> = (value) => value;

/** An id, which some services send as a text and some as a number. */
export const id: Shape<string> = (value) => text(value) || number(value)?.toString();

/** What is shown as it is, be it "12" or 12. */
export const textOrNumber: Shape<string | number> = (value) => text(value) ?? number(value);

export const oneOf =
  <const Value extends string | number>(...values: readonly Value[]): Shape<Value> =>
  (value) =>
    values.find((known) => known === value);

/** The usable entries. One malformed entry costs the others nothing. */
export const listOf =
  <Entry>(entry: Shape<Entry>): Shape<Entry[]> =>
  (value) =>
    Array.isArray(value) ? value.map(entry).filter((found) => found !== undefined) : undefined;

/**
 * As `listOf`, for lists whose emptiness is told to the member: "You have none" would be wrong when entries came, and none of
 * them was usable.
 */
export const knownListOf =
  <Entry>(entry: Shape<Entry>): Shape<Entry[]> =>
  (value) => {
    const found = listOf(entry)(value);
    return found?.length || (Array.isArray(value) && value.length === 0) ? found : undefined;
  };

export const isRecord = (value: unknown): value is Record<string, unknown> =>
  typeof value === 'object' && value !== null && !Array.isArray(value);

/** What a table has under a name from outside. Asked in the plain way, it would answer for "constructor" too. */
export const entryOf = <Entry>(
  table: Readonly<Record<string, Entry>>,
  name: string | null | undefined,
): Entry | undefined => (typeof name === 'string' && Object.hasOwn(table, name) ? table[name] : undefined);

/** A table whose names come from outside as well: ask it with `entryOf`. */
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
 * A record with the fields that are named here and no others. Without one of the `needed` fields it is of no use; any of
 * the `optional` ones may be missing. Name every field that is read, and need none that the service may leave out.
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
      else if (Object.hasOwn(needed, name)) return undefined;
    }
    return found as Simplified<Known<Needed> & Partial<Known<Optional>>>;
  };
