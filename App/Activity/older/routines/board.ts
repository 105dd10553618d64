import { listOf, read } from '@tessarin/shape';
import { type ChallengeParticipant, challengeParticipant } from '../../state/older/records';

/** The rows of a leaderboard that a member sees: the top places, and the neighbours of a member further down. */
export type Rows = { participants: ChallengeParticipant[]; additionalParticipants: ChallengeParticipant[] };

type FetchPage = (page: { page: number; pageSize: number }) => Promise<unknown>;

/** `rank` is the member's last known place, and `memberId` their id in the rest of the app. */
type Member = { isInChallenge: boolean; memberId?: string; rank?: number };

const PAGE_SIZE = 100;
const TOP = 50;
/** How many neighbours are shown on each side of the member. */
const AROUND = 3;
const MOST_REQUESTS = 20;

const around = (rows: ChallengeParticipant[], position: number) =>
  rows.slice(Math.max(0, position - AROUND), position + AROUND + 1);

export async function fetchBoard(fetchPage: FetchPage, { isInChallenge, memberId, rank }: Member): Promise<Rows> {
  const rowsOf = async (page: number, pageSize: number) =>
    read(listOf(challengeParticipant), await fetchPage({ page, pageSize }));
  const find = (rows: ChallengeParticipant[]) => rows.findIndex(({ user }) => user.external_id === memberId);

  const first = await rowsOf(0, PAGE_SIZE);
  const top = { participants: first.slice(0, TOP), additionalParticipants: [] };
  if (!isInChallenge || memberId === undefined) return top;

  const position = find(first);
  if (position >= 0 && position < TOP - AROUND) return top;
  // The member is close to the top places, so all rows between are shown as well.
  if (position >= 0 && position <= TOP + AROUND) return { ...top, participants: first.slice(0, position + AROUND + 1) };
  if (position >= 0 && position < PAGE_SIZE - AROUND) {
    return { ...top, additionalParticipants: around(first, position) };
  }

  // With this page size, the member and their neighbours are on the same page, unless their place has changed.
  const fitting = (rank ?? 0) - AROUND - 1;
  const pageSize = fitting > 90 && fitting < 250 ? fitting : PAGE_SIZE;
  for (let page = 1; page <= MOST_REQUESTS; page++) {
    const rows = await rowsOf(page, pageSize);
    const place = find(rows);
    if (place >= 0) return { ...top, additionalParticipants: around(rows, place) };
    if (rows.length === 0) break;
  }
  return top;
}
