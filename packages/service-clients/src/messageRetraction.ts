import type { Id } from './common.types';
import { clientOf, post } from './endpoints';

/** Removes a sent message from a conversation. */
export class MessageRetraction extends clientOf({
  retractMessage: (message_id: Id, by_user: Id, episode_id: Id) =>
    post('/retract-message', { message_id, by_user, episode_id }),
}) {}
