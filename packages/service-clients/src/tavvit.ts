import { clientOf, post } from './endpoints';

export type VideoSession = { api_key: string; session_id: string; token: string };

/** Lets the member into their own video session, in which the care team calls. */
export class Tavvit extends clientOf({
  getSelfSessionToken: () => post<{ data: VideoSession }>('/sessions/self/token'),
}) {}
