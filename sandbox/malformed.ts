/** A field of an answer that is replaced with a value of the wrong type. */
export type Malformed = { answer: string; place: readonly string[]; replacement: unknown };

const REPLACEMENTS = [null, 7, 'text', ['text'], { text: 'text' }];

const isObject = (value: unknown): value is Record<string, unknown> => typeof value === 'object' && value !== null;
const kindOf = (value: unknown) => (Array.isArray(value) ? 'list' : value === null ? 'null' : typeof value);
/** Whether this is a list, or an object used as one, with a key for each entry. */
const isTable = (value: unknown) =>
  Array.isArray(value) || (isObject(value) && Object.values(value).length > 1 && Object.values(value).every(isObject));

/** `like` is the path without keys and indexes, so it is the same for a field in all entries of a list. */
type Field = { place: readonly string[]; like: string; value: unknown };

function fieldsIn(value: unknown, place: readonly string[] = [], like = ''): Field[] {
  const inner = isObject(value) ? Object.entries(value) : [];
  return [
    { place, like, value },
    ...inner.flatMap(([name, field]) => fieldsIn(field, [...place, name], `${like}.${isTable(value) ? '*' : name}`)),
  ];
}

const recordOf = ({ place }: Pick<Field, 'place'>) => place.slice(0, -1).join('.');

/**
 * Replaces each field with values of all wrong types. In lists, a field is replaced in only one entry, and the fields
 * are spread over the entries, so that more cases fit into one round.
 */
export function casesOf(answer: string, body: unknown): Malformed[] {
  const alike = new Map<string, Field[]>();
  for (const field of fieldsIn(body)) alike.set(field.like, [...(alike.get(field.like) ?? []), field]);
  const taken = new Map<string, number>();
  const countOf = (field: Field) => taken.get(recordOf(field)) ?? 0;
  return [...alike.values()].flatMap((fields) => {
    const field = fields.reduce((best, other) => (countOf(other) < countOf(best) ? other : best));
    taken.set(recordOf(field), countOf(field) + 1);
    return REPLACEMENTS.filter((replacement) => kindOf(replacement) !== kindOf(field.value)).map((replacement) => ({
      answer,
      place: field.place,
      replacement,
    }));
  });
}

/** Whether one field contains the other, or both are in the same object. */
function areClose(one: Malformed, other: Malformed): boolean {
  if (one.answer !== other.answer) return false;
  const [outer, inner] = one.place.length < other.place.length ? [one, other] : [other, one];
  return recordOf(outer) === recordOf(inner) || outer.place.every((name, index) => name === inner.place[index]);
}

/** Combines cases that can't hide each other, because drawing all screens for each case would take an hour. */
export function rounds(cases: readonly Malformed[]): Malformed[][] {
  const made: Malformed[][] = [];
  for (const one of cases) {
    const round = made.find((others) => !others.some((other) => areClose(one, other)));
    if (round) round.push(one);
    else made.push([one]);
  }
  return made;
}

export function malform(value: unknown, { place, replacement }: Pick<Malformed, 'place' | 'replacement'>): unknown {
  const [name, ...rest] = place;
  if (name === undefined) return replacement;
  const inner = malform((value as Record<string, unknown>)[name], { place: rest, replacement });
  return Array.isArray(value) ? value.with(Number(name), inner) : { ...(value as object), [name]: inner };
}
