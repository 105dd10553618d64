import { clientOf, get } from './endpoints';
import * as Types from './recommender.types';

class Service extends clientOf({
  getWbiRecommendations: () => get<Types.WbiRecommendation[]>('/recommendations/wbi'),
}) {}

/** What would do the member good, judged by their well-being score. */
export const Recommender = { Types, Service };
