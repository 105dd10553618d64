import { isRecord } from '@tessarin/shape';

export type ImageMapChoice = { id?: string | number; display: string; [field: string]: unknown };

/** Choices under a title, or further groups under it. */
export type ChoiceGroup<Choice> = {
  display?: unknown;
  choices?: readonly Choice[];
  children?: readonly ChoiceGroup<Choice>[];
  [field: string]: unknown;
};

/** By their ids, as the picture's regions are. */
export const byId = (choices: readonly ImageMapChoice[]): ReadonlyMap<string, ImageMapChoice> =>
  new Map(choices.map((choice) => [String(choice.id), choice]));

/** The bot names the choices of a group by their ids; those that it doesn't offer are left out. */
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

/** What the bot is told: the choices in its own order, and where in the picture they lie. */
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
