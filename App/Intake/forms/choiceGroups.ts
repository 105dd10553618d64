import { isRecord } from '@tessarin/shape';
import type { IntakeChoice } from '../prompt';

export type ChoiceId = NonNullable<IntakeChoice['id']>;
/** The bot's data about a group. `display` is its title. */
type GroupRecord = { display?: unknown; [field: string]: unknown };

/** The choices of a question, sorted into their groups. */
export type GroupedChoices = {
  groups: ReadonlyMap<string, GroupRecord & { choices: readonly ChoiceId[] }>;
  choices: ReadonlyMap<ChoiceId, IntakeChoice>;
};

export type ChoiceGroup = GroupRecord & { choices: readonly IntakeChoice[] };

/** Throws an error if a choice has no group. */
export function normalizeGroup(
  choices: readonly IntakeChoice[],
  groupData: Readonly<Record<string, unknown>>,
): GroupedChoices {
  const groups = new Map<string, GroupRecord & { choices: ChoiceId[] }>();
  for (const { group_id, id } of choices) {
    if (!group_id || id === undefined) throw new Error('Invalid data');
    const name = String(group_id);
    const data = Object.hasOwn(groupData, name) && isRecord(groupData[name]) ? groupData[name] : {};
    const group = groups.get(name) ?? { ...data, choices: [] };
    group.choices.push(id);
    groups.set(name, group);
  }
  return { groups, choices: new Map(choices.map((choice) => [choice.id as ChoiceId, choice])) };
}

/** All groups; or, after a search, only the choices that were found, with the group of the best result first. */
export function getDenormalizedGroup(
  { groups, choices }: GroupedChoices,
  results?: readonly ChoiceId[],
): ChoiceGroup[] {
  const found = results && new Set(results);
  const names = results
    ? new Set(results.flatMap((id) => (choices.has(id) ? String(choices.get(id)?.group_id) : [])))
    : groups.keys();
  return [...names].flatMap((name) => {
    const group = groups.get(name);
    if (!group) return [];
    const shown = group.choices.filter((id) => !found || found.has(id));
    return { ...group, choices: shown.flatMap((id) => choices.get(id) ?? []) };
  });
}
