import { type EligibleServices, shouldRenderComponent } from '../../Home/state/serviceFilter';
import type { ContentCategory, ContentItem, ContentSubcategory } from '../../Services/contentRecords';

/** The field that shows an item's type. If an item has several, the first of these counts. */
export const KINDS = ['video', 'content', 'audio'] as const;

/** Editors write the level in the language of the item. */
const LEVEL_NAMES = {
  Beginner: ['beginner', 'débutant'],
  Intermediate: ['intermediate', 'intermédiaire'],
  Advanced: ['advanced', 'avancé'],
} as const;

export type Level = keyof typeof LEVEL_NAMES;
export const LEVELS = Object.keys(LEVEL_NAMES) as Level[];

/** The highest value includes everything longer. */
export const MINUTES = [0, 60] as const;

export type Range = readonly [number, number];

/** The filters that a member has chosen. */
export type LibraryFilters = { content: readonly string[]; difficulty: readonly string[]; length: Range };

export const INITIAL_LIBRARY_FILTERS: LibraryFilters = { content: KINDS, difficulty: LEVELS, length: MINUTES };

function levelOf(difficulty: string): string | undefined {
  const written = difficulty.toLowerCase();
  return LEVELS.find((level) => LEVEL_NAMES[level].some((name) => name === written));
}

const rules: readonly ((item: ContentItem, filters: LibraryFilters) => boolean)[] = [
  (item, { content }) => content.includes(KINDS.find((kind) => Object.hasOwn(item, kind)) ?? ''),
  ({ difficulty }, filters) => !difficulty || filters.difficulty.includes(levelOf(difficulty) ?? ''),
  ({ length: minutes }, { length: [low, high] }) =>
    !minutes || (minutes >= low && (minutes <= high || high === MINUTES[1])),
];

const isNarrowed = ([low, high]: Range) => low !== MINUTES[0] || high !== MINUTES[1];

/** How many filters have been changed. */
export const countModifiedFilters = ({ content, difficulty, length }: LibraryFilters): number =>
  KINDS.length - content.length + LEVELS.length - difficulty.length + Number(isNarrowed(length));

type Wanted = { language: string; filters: LibraryFilters; eligibleServices?: EligibleServices };

/** The items of a category that match the filters and the member's services, and their number. */
export function countItemsBasedOnNewFilters(
  library: readonly ContentSubcategory[],
  { language, filters, eligibleServices }: Wanted,
): { library: ContentSubcategory[]; itemsCount: number } {
  const passes = (item: ContentItem) =>
    (item.locale ?? item.language) === language &&
    shouldRenderComponent(item.service_filter, eligibleServices) &&
    rules.every((rule) => rule(item, filters));
  const shelves = library.map((shelf) => ({ ...shelf, data: shelf.data.filter(passes) }));
  return { library: shelves, itemsCount: shelves.reduce((total, { data }) => total + data.length, 0) };
}

/** The categories as toggles. Those without any item for this member are hidden. */
export const getFilteredToggles = (categories: readonly ContentCategory[] = [], eligibleServices?: EligibleServices) =>
  categories.map(({ id, name, title, content_subcategories }) => ({
    id,
    name,
    title,
    hasContent: content_subcategories.some(({ data }) =>
      data.some((item) => shouldRenderComponent(item.service_filter, eligibleServices)),
    ),
  }));
