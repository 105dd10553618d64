import { memberOf, needToken } from '../bearer';
import type { Service } from '../sandbox';
import {
  comparison,
  focusAdvice,
  progressAdvice,
  type ScoreRange,
  talkToUs,
  toolkits,
} from '../world/content/recommendations';
import { AREAS, assessmentsOf } from '../world/wellBeing';

const POPULATION_AVERAGE = 61;

const rangeOf = (score: number): ScoreRange => (score <= 50 ? 'low' : score <= 75 ? 'mid' : 'high');

/** Recommendations based on the member's last well-being assessment. */
export const recommender: Service = (app, sandbox) => {
  needToken(app, sandbox);

  app.get('/recommendations/wbi', async (request) => {
    const assessments = assessmentsOf(sandbox.world.wellBeing, memberOf(request).id);
    const [latest] = assessments;
    if (!latest) return [];
    const { score, answers } = latest;
    const score_range = rangeOf(score);
    const focus = AREAS.reduce((weakest, area) => (answers[area] < answers[weakest] ? area : weakest));
    const { advice, habits, articles } = focusAdvice[focus];
    return [
      {
        type: 'wbi_progress',
        recommendation: progressAdvice[score_range],
        sources: {
          score,
          score_range,
          population_average: POPULATION_AVERAGE,
          score_history: assessments.map((one) => ({
            date: one.at.slice(0, 10),
            value: one.score,
            created_at: one.at,
          })),
        },
      },
      { type: 'wbi_compare', recommendation: comparison, sources: { score, score_range } },
      {
        type: 'wbi_focus',
        recommendation: advice,
        sources: { focus, score_range, breakdown: answers },
        actions: [
          {
            action: 'show_habits',
            text: { en: 'Find a habit', fr: 'Trouver une habitude' },
            description: habits.title,
            habits_category: habits.category,
          },
          {
            action: 'show_articles',
            text: { en: 'Read about it', fr: 'Lire à ce sujet' },
            articles_category: articles.category,
            articles_subcategory: articles.subcategory,
          },
        ],
      },
      {
        type: 'mh',
        recommendation: talkToUs.advice,
        actions: [{ action: 'newConsult', text: talkToUs.action, command_post: '/r mh_intake' }],
      },
      {
        type: 'icbt',
        recommendation: toolkits.advice,
        actions: [{ action: 'link', text: toolkits.action, link: 'icbt_toolkits' }],
      },
    ];
  });
};
