import { listOf, moment, number, record, type Shape, type Shaped, tableOf, text } from '@tessarin/shape';

/** Has a text in at least one language. */
const bilingual: Shape<{ en?: string; fr?: string }> = (value) => {
  const found = record({}, { en: text, fr: text })(value);
  return found?.en || found?.fr ? found : undefined;
};

/** Accepts "72" and 72.4 as 72. */
const points: Shape<number> = (value) => number(Number.parseInt(String(value), 10));

/** From 0 to 100. Accepts "72" as well as 72. */
export const score: Shape<number> = (value) => number(text(value)?.trim() ? Number(value) : value);

const action = record(
  { action: text, text: bilingual },
  {
    description: bilingual,
    habits_category: text,
    articles_category: text,
    articles_subcategory: text,
    link: text,
    command_post: text,
  },
);

/** A recommendation of the well-being coach. Those of unknown types are shown like any other. */
export const wbiRecommendation = record(
  { type: text, recommendation: bilingual },
  {
    actions: listOf(action),
    /** The data behind the recommendation. Its type decides which fields are set. */
    sources: record(
      {},
      {
        score,
        score_range: text,
        population_average: number,
        /** The newest comes first. */
        score_history: listOf(record({ date: moment, value: points }, { created_at: moment })),
        /** The area of life to look after first. */
        focus: text,
        /** The rating of each area of life, from 0 to 4. */
        breakdown: tableOf(number),
      },
    ),
  },
);

export type WbiRecommendation = Shaped<typeof wbiRecommendation>;
export type WbiRecommendationAction = Shaped<typeof action>;
export type Sources = NonNullable<WbiRecommendation['sources']>;
