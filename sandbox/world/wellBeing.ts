/** The areas of life that the assessment asks about, each answered from 0 to 4. */
export const AREAS = ['mood', 'stress', 'move', 'sleep', 'interest'] as const;
export type Area = (typeof AREAS)[number];
export type Answers = Record<Area, number>;

export type Assessment = { id: string; at: string; score: number; answers: Answers };

/** By member, newest first. Empty if the member has no assessment yet. */
export type WellBeingWorld = Map<string, Assessment[]>;

/** One year of answers, with an assessment every two weeks. The scores fall in winter and recover. */
const A_YEAR = `
  32323 22322 22222 21212 11212 11112 11101 11112 21112 21212 22212 22213 22313
  32313 32323 33323 32324 33333 33324 43333 33334 43424 33434 43434 44334 43424
`;

/** Rosalie has completed every assessment. */
export function createWellBeing(): WellBeingWorld {
  const world: WellBeingWorld = new Map();
  const checks = A_YEAR.trim().split(/\s+/);
  checks.forEach((digits, index) => {
    const answers = Object.fromEntries(AREAS.map((area, position) => [area, Number(digits[position])])) as Answers;
    const daysAgo = 14 * (checks.length - index) - 7;
    addAssessment(world, '7041', answers, new Date(Date.now() - daysAgo * 86_400_000));
  });
  return world;
}

export const assessmentsOf = (world: WellBeingWorld, memberId: string) => world.get(memberId) ?? [];

/** Called at the end of the assessment. The score is between 0 and 100. */
export function addAssessment(world: WellBeingWorld, memberId: string, answers: Answers, at = new Date()): Assessment {
  const earlier = assessmentsOf(world, memberId);
  const score = 5 * AREAS.reduce((total, area) => total + answers[area], 0);
  const assessment = { id: `wbi-${earlier.length + 1}`, at: at.toISOString(), score, answers };
  world.set(memberId, [assessment, ...earlier]);
  return assessment;
}
