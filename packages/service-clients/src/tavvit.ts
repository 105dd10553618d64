import { clientOf, post } from './endpoints';

export type VideoSession = { api_key: string; session_id: string; token: string };

/** Gives the member access to the video session in which the care team calls them. */
export class Tavvit extends clientOf({
  getSelfSessionToken: () => post<{ data: VideoSession }>('/sessions/self/token'),
}) {}
