import { fetchBoard } from './board';

const MEMBER = '7001';

/** A board of so many, with the member at this position, counted from 0. */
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
  // One page, cut so that the member has neighbours on both sides.
  [97, { top: 50, near: [94, 100], pages: [{ page: 1, pageSize: 94 }] }],
  // Last on their page, the member has none behind them.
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
])('a member at position %d sees the best, and who is near', async (position, seen) => {
  expect(await look(position)).toEqual(seen);
});

test('who takes no part, or is not to be found, sees the best alone, and the search comes to an end', async () => {
  expect(await look(undefined, { isInChallenge: false })).toEqual({ top: 50, near: [], pages: [] });
  expect(await look(undefined)).toMatchObject({ top: 50, near: [], pages: { length: 4 } });
  expect(await look(undefined, { size: 5000 })).toMatchObject({ top: 50, near: [], pages: { length: 20 } });
});
