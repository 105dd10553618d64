import type { ServiceFilter } from '../Home/state/serviceFilter';

/** The content service's records, as it sends them. */

/** An article, a video or an audio of the library. */
export type ContentItem = {
  id: string | number;
  title?: string;
  locale?: string;
  /** In place of the locale. */
  language?: string;
  /** In minutes. */
  length?: number | null;
  difficulty?: string | null;
  thumbnail?: { url?: string } | null;
  audio?: unknown;
  video?: unknown;
  /** An article's text. */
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

/** What goes with a habit. Without an id the habit is not in the content service. */
export type HabitContent = { id?: string; related_content?: ContentItem[]; expert?: ContentExpert };
