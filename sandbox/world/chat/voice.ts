import { holdMarks, type Language, type Text } from '../content/text';
import type { Episode } from '../episodes';
import { languageOf } from '../members';
import type { World } from '../world';
import { BOT, type ChatPost, write, writeUnseen } from './channels';

/** A post from the care team. Its texts may be in both languages, also inside the props. */
export type Said = {
  message: Text;
  type?: string;
  props?: Record<string, unknown>;
  fileIds?: string[];
  /** For posts from before the sandbox started. */
  at?: number;
};

/** Values for the names in braces in the texts. */
type Facts = Record<string, string>;

const isText = (value: object): value is Text => 'en' in value && 'fr' in value;

export const fill = (text: string, facts: Facts) =>
  holdMarks(text).replace(/\{(\w+)\}/g, (whole, name: string) => facts[name] ?? whole);

function inLanguage(value: unknown, language: Language, facts: Facts): unknown {
  if (Array.isArray(value)) return value.map((one) => inLanguage(one, language, facts));
  if (typeof value !== 'object' || value === null) return value;
  if (isText(value)) return fill(value[language], facts);
  return Object.fromEntries(Object.entries(value).map(([key, one]) => [key, inLanguage(one, language, facts)]));
}

export const readerOf = ({ members }: World, { memberId }: Episode) => members.find(({ id }) => id === memberId);

export function readerLanguage(world: World, episode: Episode): Language {
  const reader = readerOf(world, episode);
  return reader ? languageOf(reader) : 'en';
}

/** Writes to a member in their language. {name} becomes the member's name with a space before it. */
export function say(world: World, episode: Episode, userId: string, said: Said, facts: Facts = {}): ChatPost {
  const language = readerLanguage(world, episode);
  const { preferred_name, given_name } = readerOf(world, episode)?.record ?? {};
  const name = preferred_name || given_name;
  const known = { name: name ? ` ${name}` : '', ...facts };
  return write(world.chat, episode.id, {
    userId,
    type: said.type,
    message: fill(said.message[language], known),
    props: {
      ...(userId === BOT && { sender: 'countdown' }),
      ...(inLanguage(said.props ?? {}, language, known) as Record<string, unknown>),
    },
    fileIds: said.fileIds,
    at: said.at,
  });
}

/** Opens or closes an episode, and informs the app. */
export function setState(world: World, episode: Episode, state: Episode['state']): void {
  episode.state = state;
  const told = state === 'in_progress' ? 'active' : state;
  writeUnseen(world.chat, episode.id, '', { tessarin_type: 'episode_state_changed', state: told });
}
