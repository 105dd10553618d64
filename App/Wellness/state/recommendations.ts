import { listOf, moment, number, record, type Shape, type Shaped, tableOf, text } from '@tessarin/shape';

/** In at least one of the app's languages. */
const bilingual: Shape<{ en?: string; fr?: string }> = (value) => {
  const found = record({}, { en: text, fr: text })(value);
  return found?.en || found?.fr ? found : undefined;
};

/** "72" and 72.4 are both 72. */
const points: Shape<number> = (value) => number(Number.parseInt(String(value), 10));

/** From 0 to 100. The service may send "72" for 72. */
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

/** Advice of the well-being coach. Unknown types are advice like any other. */
export const wbiRecommendation = record(
  { type: text, recommendation: bilingual },
  {
    actions: listOf(action),
    /** What it rests on. Which of them are there depends on its type. */
    sources: record(
      {},
      {
        score,
        score_range: text,
        population_average: number,
        /** Newest first. */
        score_history: listOf(record({ date: moment, value: points }, { created_at: moment })),
        /** The area of life to look after first. */
        focus: text,
        /** Each area from 0 to 4. */
        breakdown: tableOf(number),
      },
    ),
  },
);

export type WbiRecommendation = Shaped<typeof wbiRecommendation>;
export type WbiRecommendationAction = Shaped<typeof action>;
export type Sources = NonNullable<WbiRecommendation['sources']>;
