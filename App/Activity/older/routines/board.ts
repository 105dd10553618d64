import { listOf, read } from '@tessarin/shape';
import { type ChallengeParticipant, challengeParticipant } from '../../state/older/records';

/** Which rows of a board a member sees: the best, and those around the member, who may stand far below. */
export type Rows = { participants: ChallengeParticipant[]; additionalParticipants: ChallengeParticipant[] };

type FetchPage = (page: { page: number; pageSize: number }) => Promise<unknown>;

/** `rank` is the member's place as far as it is known, `memberId` that of the app. */
type Member = { isInChallenge: boolean; memberId?: string; rank?: number };

const PAGE_SIZE = 100;
const TOP = 50;
/** Neighbours on either side of the member. */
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
  // Just below the top, the neighbours follow without a gap.
  if (position >= 0 && position <= TOP + AROUND) return { ...top, participants: first.slice(0, position + AROUND + 1) };
  if (position >= 0 && position < PAGE_SIZE - AROUND) {
    return { ...top, additionalParticipants: around(first, position) };
  }

  // Pages of this size hold the member with neighbours on both sides, as long as their place is still the same.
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
