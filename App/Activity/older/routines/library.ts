import { listOf, read, record } from '@tessarin/shape';
import { I18n } from '../../../I18n/I18n';
import { errors } from '../../../Platform/errors';
import { CmsApi } from '../../../Services/cmsApi';
import { call, put, type Routine } from '../../../Store/effects';
import { type LibraryItem, type LibraryShelf, libraryItem } from '../../state/older/records';
import { WellnessCenterTypes as Types } from '../../state/older/wellnessCenterActions';

/** The content service's names for the categories. */
const CATEGORIES = { training: 'Training', mindfulness: 'Mindfulness', nutrition: 'Nutrition' };

/** After a failed request, the client returns no list. A search without results has an empty one. */
const found = record({ items: listOf(libraryItem) });

const age = ({ created_at }: LibraryItem) => -Date.parse(created_at ?? '') || 0;

/** The subcategory with the most items comes first. In each, the newest item comes first. */
export function groupBySubcategory(items: readonly LibraryItem[]): LibraryShelf[] {
  const shelves = new Map<string, LibraryShelf>();
  for (const item of items) {
    const name = item.subcategory.toLowerCase();
    const shelf = shelves.get(name) ?? { subcategory: item.subcategory, data: [] };
    shelf.data.push(item);
    shelves.set(name, shelf);
  }
  return [...shelves.values()]
    .map(({ subcategory, data }) => ({ subcategory, data: data.sort((one, other) => age(one) - age(other)) }))
    .sort((one, other) => other.data.length - one.data.length);
}

async function fetchShelves(shown: string): Promise<LibraryShelf[]> {
  const category = Object.entries(CATEGORIES).find(
    ([name]) => I18n.t(`WellnessCenter.library.categories.${name}`) === shown,
  )?.[1];
  if (!category) throw new RangeError('The library has no such category');
  const search = { topic: 'wellness', category };
  const answers = await Promise.all([
    CmsApi.getVideos(search, null),
    CmsApi.getAudio(search, null),
    CmsApi.getArticles(undefined, true, search, 'en'),
    CmsApi.getArticles(undefined, true, search, 'fr'),
  ]);
  return groupBySubcategory(answers.flatMap((answer) => read(found, answer).items));
}

export function* fetchContent({ category }: ReturnType<typeof Types.setContent>): Routine {
  try {
    yield* put(Types.setContentSuccess(yield* call(fetchShelves, category)));
  } catch (error) {
    errors.captureException(error);
    yield* put(Types.setContentFailure());
  }
}
