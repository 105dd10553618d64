import { clientOf, get } from './endpoints';
import * as Types from './recommender.types';

class Service extends clientOf({
  getWbiRecommendations: () => get<Types.WbiRecommendation[]>('/recommendations/wbi'),
}) {}

/** Recommendations based on the member's well-being score. */
export const Recommender = { Types, Service };
