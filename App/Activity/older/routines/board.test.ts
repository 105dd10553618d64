import { fetchBoard } from './board';

const MEMBER = '7001';

/** The rows for a member at this position, counted from 0, on a leaderboard of this size. */
async function look(position: number | undefined, { size = 400, isInChallenge = true } = {}) {
  const board = Array.from({ length: size }, (_, index) => ({
    rank: index + 1,
    user: { id: index, external_id: index === position ? MEMBER : `colleague-${index}` },
  }));
  const pages: { page: number; pageSize: number }[] = [];
  const fetchPage = async ({ page, pageSize }: { page: number; pageSize: number }) => {
    pages.push({ page, pageSize });
    return board.slice(page * pageSize, (page + 1) * pageSize);
  };
  const rank = position === undefined ? undefined : position + 1;
  const rows = await fetchBoard(fetchPage, { isInChallenge, memberId: MEMBER, rank });
  const near = rows.additionalParticipants.map(({ user }) => Number(user.id));
  return { top: rows.participants.length, near: near.length > 0 ? [near[0], near.at(-1)] : [], pages: pages.slice(1) };
}

test.each([
  [46, { top: 50, near: [], pages: [] }],
  [47, { top: 51, near: [], pages: [] }],
  [53, { top: 57, near: [], pages: [] }],
  [54, { top: 50, near: [51, 57], pages: [] }],
  [96, { top: 50, near: [93, 99], pages: [] }],
  // One page, with a size that gives the member neighbours on both sides.
  [97, { top: 50, near: [94, 100], pages: [{ page: 1, pageSize: 94 }] }],
  // The member is last on the page, so no neighbours follow.
  [
    299,
    {
      top: 50,
      near: [296, 299],
      pages: [
        { page: 1, pageSize: 100 },
        { page: 2, pageSize: 100 },
      ],
    },
  ],
])('a member at position %d sees the top places and their own neighbours', async (position, seen) => {
  expect(await look(position)).toEqual(seen);
});

test("members who don't take part, or can't be found, only see the top places, and the search ends", async () => {
  expect(await look(undefined, { isInChallenge: false })).toEqual({ top: 50, near: [], pages: [] });
  expect(await look(undefined)).toMatchObject({ top: 50, near: [], pages: { length: 4 } });
  expect(await look(undefined, { size: 5000 })).toMatchObject({ top: 50, near: [], pages: { length: 20 } });
});
