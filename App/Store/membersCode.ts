import { sessionCode } from '../Session/sessionCode';
import { selectAccessToken } from '../Session/state/login';
import { type Routine, select } from './effects';

export const contentCode = () => import('../Home/routines/content');
export const messagingCode = () => import('../Messaging/routines');

const parts = [sessionCode, contentCode, messagingCode, () => import('../Navigation/signedInHome')];

/**
 * Fetches what only members need while the first screen is drawn. Each part would otherwise be fetched when it is first
 * asked for, and a member who is signed in would wait for one after the other.
 */
export function* fetchMembersCode(): Routine {
  if (!(yield* select(selectAccessToken))) return;
  // Whoever needs a part that has failed fetches it again.
  for (const fetchPart of parts) fetchPart().catch(() => {});
}
