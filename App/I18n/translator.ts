import type { At, KeysIn, Known, Translation } from './textKeys';

export type Text = string | TextGroup | TextList;
export type TextGroup = { readonly [name: string]: Text };
type TextList = readonly Text[];

/** Values for the "{{name}}" placeholders of a text. */
export type Values = Record<string, unknown>;

export type Options = Values & {
  /** Chooses between singular and plural, and fills "{{count}}". */
  count?: number;
  /** Returns the whole group or list at the key. */
  returnObjects?: boolean;
};

/** A part of a text, with the number of the tag around it. */
type Piece = { text: string; tag?: number };

/** The texts of one language. Keys without a "name:" in front belong to the namespace "translation". */
export type Namespaces = Record<string, TextGroup>;

const isSingular = (count: number, language: string) => (language === 'fr' ? Math.abs(count) < 2 : count === 1);

function entryOf(group: Text | undefined, name: string): Text | undefined {
  return typeof group === 'object' && Object.hasOwn(group, name) ? (group as TextGroup)[name] : undefined;
}

function split(key: string): { namespace: string; path: string } {
  const colon = key.indexOf(':');
  return colon < 0
    ? { namespace: 'translation', path: key }
    : { namespace: key.slice(0, colon), path: key.slice(colon + 1) };
}

function insertValues(text: string, values: Values): string {
  return text.replace(/{{\s*(\w+)\s*}}/g, (_, name: string) => String(values[name] ?? ''));
}

/** Inserts the values into each text of a group or list. */
function insertInto(found: Text, values: Values): Text {
  if (typeof found === 'string') return insertValues(found, values);
  if (Array.isArray(found)) return found.map((entry) => insertInto(entry, values));
  return Object.fromEntries(Object.entries(found).map(([name, entry]) => [name, insertInto(entry, values)]));
}

/** Finds texts in the first of these languages that has them. Texts may be added to `texts` later. */
export function createTranslator(languages: string[], texts: Record<string, Namespaces>, defaults: Values) {
  function findIn(language: string, key: string, count?: number): Text | undefined {
    const { namespace, path } = split(key);
    const names = path.split('.');
    const last = names.pop() ?? '';
    const group = names.reduce<Text | undefined>(entryOf, texts[language]?.[namespace]);
    if (count === undefined || isSingular(count, language)) return entryOf(group, last);
    return entryOf(group, `${last}_plural`) ?? entryOf(group, `${last}_other`) ?? entryOf(group, last);
  }

  function find(key: string, count?: number): Text | undefined {
    for (const language of languages) {
      const found = findIn(language, key, count);
      if (found !== undefined) return found;
    }
  }

  function translate(key: string | string[], options: Options | string = {}): unknown {
    const { returnObjects, ...values }: Options = typeof options === 'string' ? {} : options;
    const keys = [key].flat();
    for (const candidate of keys) {
      const found = find(candidate, values.count);
      if (typeof found === 'string' || (found !== undefined && returnObjects)) {
        return insertInto(found, { ...defaults, ...values });
      }
    }
    return typeof options === 'string' ? options : split(keys.at(-1) ?? '').path;
  }

  /**
   * Returns the text at a key, or at the first key of a list that has one. If there is none, it returns the default
   * text, which can be given in place of the options, or else the key.
   */
  const t = <Key extends string, Given extends Options | string>(key: Known<Key> | Known<Key>[], options?: Given) =>
    translate(key, options) as Translation<Key, Given>;

  /** `t` for one group: after `const text = I18n.group('LegalScreen')`, `text('title')` is that screen's title. */
  const group =
    <Name extends string>(name: Known<Name>) =>
    <Key extends string, Given extends Options | string>(key: Known<Key, KeysIn<At<Name>>>, options?: Given) =>
      translate(`${name}.${key}`, options) as Translation<`${Name}.${Key}`, Given>;

  /**
   * Splits a text at its numbered tags, "Sent to <0>{{email}}</0>". Values are inserted afterwards, so that a value
   * can't add a tag.
   */
  function pieces(key: string, values: Options = {}): Piece[] {
    const found = find(key, values.count);
    const text = typeof found === 'string' ? found : key;
    const all = { ...defaults, ...values };
    return text
      .split(/(<\d+>.*?<\/\d+>)/s)
      .map((part) => {
        const [, tag, inner] = /^<(\d+)>(.*)<\/\d+>$/s.exec(part) ?? [];
        return { text: insertValues(inner ?? part, all), tag: tag === undefined ? undefined : Number(tag) };
      })
      .filter((piece) => piece.text !== '');
  }

  return { t, group, pieces, exists: (key: string) => find(key) !== undefined };
}
