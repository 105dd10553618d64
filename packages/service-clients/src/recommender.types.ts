import type { Bilingual, ValueOf } from './common.types';

export const RecommendationType = {
  PROGRESS: 'wbi_progress',
  COMPARE: 'wbi_compare',
  FOCUS: 'wbi_focus',
  MH: 'mh',
  ICBT: 'icbt',
} as const;
export type RecommendationType = ValueOf<typeof RecommendationType>;

export const ActionType = {
  SHOW_HABITS: 'show_habits',
  SHOW_ARTICLES: 'show_articles',
  LINK: 'link',
  NEW_CONSULT: 'newConsult',
} as const;
export type ActionType = ValueOf<typeof ActionType>;

export type WbiRecommendationAction = {
  action: ActionType;
  text: Bilingual;
  description?: Bilingual;
  habits_category?: string;
  articles_category?: string;
  articles_subcategory?: string;
  link?: string;
  /** The command for the bot when the conversation opens. */
  command_post?: string;
};

export type WbiRecommendation = {
  type: RecommendationType;
  /** Markdown. */
  recommendation: Bilingual;
  actions?: WbiRecommendationAction[];
  /** The data behind the recommendation. Which fields exist depends on its type. */
  sources?: {
    /** From 0 to 100. */
    score?: number;
    /** "low", "mid" or "high". */
    score_range?: string;
    population_average?: number;
    /** Newest first. */
    score_history?: { date: string; value: number | string; created_at: string }[];
    /** The area of life that needs attention first: "mood", "stress", "move", "sleep" or "interest". */
    focus?: string;
    /** A score from 0 to 4 for each area. */
    breakdown?: Record<string, number>;
  };
};
