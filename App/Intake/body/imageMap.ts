import { isRecord } from '@tessarin/shape';

export type ImageMapChoice = { id?: string | number; display: string; [field: string]: unknown };

/** A title with choices or further groups below it. */
export type ChoiceGroup<Choice> = {
  display?: unknown;
  choices?: readonly Choice[];
  children?: readonly ChoiceGroup<Choice>[];
  [field: string]: unknown;
};

/** The choices by id. The regions of the picture have the same ids. */
export const byId = (choices: readonly ImageMapChoice[]): ReadonlyMap<string, ImageMapChoice> =>
  new Map(choices.map((choice) => [String(choice.id), choice]));

/** The bot lists only the ids of a group's choices. Ids that the question doesn't offer are left out. */
export function denormalizeListMetadata(
  groups: unknown,
  choices: ReadonlyMap<string, ImageMapChoice>,
): ChoiceGroup<ImageMapChoice>[] | undefined {
  if (!Array.isArray(groups)) return undefined;
  return groups.filter(isRecord).map((group) => {
    if (Array.isArray(group.children)) return { ...group, children: denormalizeListMetadata(group.children, choices) };
    if (Array.isArray(group.choices))
      return { ...group, choices: group.choices.flatMap((id) => choices.get(String(id)) ?? []) };
    return group as ChoiceGroup<ImageMapChoice>;
  });
}

/** The answer for the bot: the chosen choices in the question's order, and their regions in the picture. */
export function imageMapAnswer(
  selected: readonly string[],
  choices: readonly ImageMapChoice[],
  regions: unknown,
): [choices: ImageMapChoice[], regions: unknown] {
  const chosen = choices.filter(({ id }) => selected.includes(String(id)));
  if (!isRecord(regions)) return [chosen, regions];
  const ofChosen = selected.filter((id) => Object.hasOwn(regions, id)).map((id) => [id, regions[id]]);
  return [chosen, Object.fromEntries(ofChosen)];
}
