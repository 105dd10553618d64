import type { builtIn } from './builtIn';
import type { Texts } from './texts';

/** The English texts. Each feature adds its own in its `feature.ts`. */
export interface EnglishTexts {
  builtIn: typeof builtIn.en;
}

type English = EnglishTexts[keyof EnglishTexts];

/** The keys of all texts, lists and groups in a group. */
export type KeysIn<Group> = Group extends string | readonly unknown[]
  ? never
  : {
      [Key in keyof Group]: Key extends string | number ? `${Key}` | `${Key}.${KeysIn<Group[Key]>}` : never;
    }[keyof Group];

/** All keys. The content service sends the names of health issues. */
export type TextKey = KeysIn<English> | `health-issue-types:${string}`;

/** The text, list or group at a key. */
export type At<Key extends string, Group = English> = Key extends `${infer First}.${infer Rest}`
  ? At<Rest, At<First, Group>>
  : Group extends Record<Key, infer Found>
    ? Found
    : never;

/** Refuses a key without a text. Of a key that is put together while the app runs, the known parts are checked. */
export type Known<Key extends string, Keys = TextKey> = Key extends Keys
  ? Key
  : Extract<Keys, Key> extends never
    ? Keys
    : Key;

/** What `I18n.t` returns. */
export type Translation<Key extends string, Given> = Given extends { returnObjects: true } ? Texts<At<Key>> : string;
