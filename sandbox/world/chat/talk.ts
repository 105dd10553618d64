import type { Episode } from '../episodes';
import { familyOf } from '../families';
import type { Member } from '../members';
import { maySpeakFor } from '../schedule';
import type { World } from '../world';
import type { Answer } from './answers';
import { pickOne, type Question } from './questions';

/** The bot's conversation with a member: the command's data, and the answers so far. */
export type Talk = {
  member: Member;
  episode: Episode;
  slots: Record<string, unknown>;
  answers: Record<string, Answer>;
};

export type Step = Question | ((talk: Talk, world: World) => Question | null);

export type Script = {
  steps: Step[];
  finish(talk: Talk, world: World): void;
  /** The script that follows this one, if any. */
  next?(talk: Talk): string | undefined;
};

/** Whether the member chose this option. */
export const answered = ({ answers }: Talk, name: string, id: string) => answers[name]?.ids.includes(id) ?? false;
/** The member's answers to these questions, as text. */
export const textsOf = ({ answers }: Talk, ...names: string[]) =>
  names.flatMap((name) => (answers[name]?.text ? [answers[name].text] : [])).join(', ');

/** The drawing of a body that fits the member. */
export const drawnAs = ({ record }: Member) => (record.sex === 'male' ? 'male' : 'female');

export const forWhom: Step = ({ member }, { families }) => {
  const children = familyOf(families, member)?.people.filter(({ type }) => type === 'child') ?? [];
  return pickOne(
    'for_whom',
    { en: 'Hello{name}! Who needs care today?', fr: 'Bonjour{name}! Qui a besoin de soins aujourd’hui?' },
    [
      { id: 'me', display: { en: 'Me', fr: 'Moi' } },
      ...children.map(({ id, first_name }) => ({ id, display: { en: first_name ?? '', fr: first_name ?? '' } })),
      { id: 'other', display: { en: 'Somebody else', fr: 'Quelqu’un d’autre' } },
    ],
  );
};

/** The person for whom the appointment is. */
export const patientOf = (talk: Talk, world: World) => {
  const id = talk.answers.for_whom?.ids[0] ?? '';
  return maySpeakFor(world, talk.member, id) ? id : talk.member.id;
};
