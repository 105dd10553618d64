import type { Shaped } from '@tessarin/shape';
import type { contentItem, feedDocument } from '../Home/routines/layoutShapes';

/** The content service's records. */

type ListedItem = Shaped<typeof contentItem>;

/** An article, a video or an audio recording. Outside the home and the library, it may come without a title. */
export type ContentItem = Pick<ListedItem, 'id'> & Partial<ListedItem>;
export type ContentFeed = Shaped<typeof feedDocument>;
export type ContentCategory = ContentFeed['content_categories'][number];
export type ContentSubcategory = ContentCategory['content_subcategories'][number];
