type Value = string | number | boolean | null | undefined;
type QueryParams = Record<string, Value | Value[]>;

/** The keys in the order in which they first appear, each with all its values. */
type Query = Map<string, Value[]>;

/** Splits a link around its query: "before?query#fragment". */
const LINK = /^([^?#]*)(?:\?([^#]*))?(#.*)?$/s;
/** The scheme, the part before the host ("//", a user or a mailbox), and the host with its port. */
const BEGINNING = /^([a-z][a-z\d+.-]*:)((?:\/\/)?(?:[^/@]*@)?)([^/]*)/i;

function decode(text: string): string {
  const spaced = text.replace(/\+/g, ' ');
  try {
    return decodeURIComponent(spaced);
  } catch {
    return spaced;
  }
}

/** Reads a query without the question mark, "a=1&b=2". */
export function parseQuery(text: string): Query {
  const query: Query = new Map();
  for (const parameter of text.split('&').filter(Boolean)) {
    const [key = '', ...value] = parameter.split('=');
    query.set(decode(key), [...(query.get(decode(key)) ?? []), decode(value.join('='))]);
  }
  return query;
}

const writeQuery = (query: Query) =>
  [...query]
    .flatMap(([key, values]) => values.map((value) => [key, value] as const))
    .filter(([, value]) => value !== undefined)
    .map(([key, value]) => `${encodeURIComponent(key)}=${encodeURIComponent(value ?? '')}`)
    .join('&');

const lowerCaseHost = (address: string) =>
  address.replace(BEGINNING, (_, scheme: string, user: string, host: string) => {
    const isHost = user !== '';
    return scheme.toLowerCase() + user + (isHost ? host.toLowerCase() : host);
  });

function changeQuery(link: string, change: (query: Query) => void): string {
  const [, address = '', text = '', fragment = ''] = LINK.exec(link) ?? [];
  const query = parseQuery(text);
  change(query);
  const written = writeQuery(query);
  return lowerCaseHost(address) + (written && `?${written}`) + fragment;
}

/** Adds parameters, and keeps the values that the link already has. */
export const appendQueryParams = (link: string, params: QueryParams = {}) =>
  changeQuery(link, (query) => {
    for (const [key, value] of Object.entries(params)) query.set(key, [...(query.get(key) ?? []), value].flat());
  });

/** Sets parameters, and replaces the values that the link already has. Empty parameters change nothing. */
export const setQueryParams = (link: string, params: QueryParams = {}) =>
  changeQuery(link, (query) => {
    for (const [key, value] of Object.entries(params)) if (value) query.set(key, [value].flat());
  });

export const deleteQueryParams = (link: string, keys: string | string[] = []) =>
  changeQuery(link, (query) => {
    for (const key of [keys].flat()) query.delete(key);
  });
