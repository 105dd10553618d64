import type { ServiceFilter } from '../Home/state/serviceFilter';

/** The content service's records, as they arrive. */

/** An article, a video or an audio recording from the library. */
export type ContentItem = {
  id: string | number;
  title?: string;
  locale?: string;
  /** Some items have this instead of `locale`. */
  language?: string;
  /** In minutes. */
  length?: number | null;
  difficulty?: string | null;
  thumbnail?: { url?: string } | null;
  audio?: unknown;
  video?: unknown;
  /** The text of an article. */
  content?: unknown;
  subcategory?: string | null;
  created_at?: string;
  service_filter?: ServiceFilter | null;
};

export type ContentSubcategory = { id: string; name: string; title: string; data: ContentItem[] };
export type ContentCategory = {
  id: string;
  name: string;
  title: string;
  content_subcategories: ContentSubcategory[];
};
export type ContentFeed = { content_categories: ContentCategory[] };

export type ContentExpert = { name?: string; job_title?: string; profile_picture?: { url?: string } | null };
export type PractitionerProfile = ContentExpert & { bio?: string };

/** Content that belongs to a habit. The id is missing if the content service doesn't know the habit. */
export type HabitContent = { id?: string; related_content?: ContentItem[]; expert?: ContentExpert };
