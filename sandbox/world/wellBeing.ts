/** The areas of life that the assessment asks about, each answered from 0 to 4. */
export const AREAS = ['mood', 'stress', 'move', 'sleep', 'interest'] as const;
export type Area = (typeof AREAS)[number];
export type Answers = Record<Area, number>;

export type Assessment = { id: string; at: string; score: number; answers: Answers };

/** By member, newest first. A member without any has not been assessed. */
export type WellBeingWorld = Map<string, Assessment[]>;

export const assessmentsOf = (world: WellBeingWorld, memberId: string) => world.get(memberId) ?? [];

/** Called at the end of the assessment's conversation. The score goes from 0 to 100. */
export function addAssessment(world: WellBeingWorld, memberId: string, answers: Answers): Assessment {
  const earlier = assessmentsOf(world, memberId);
  const score = 5 * AREAS.reduce((total, area) => total + answers[area], 0);
  const assessment = { id: `wbi-${earlier.length + 1}`, at: new Date().toISOString(), score, answers };
  world.set(memberId, [assessment, ...earlier]);
  return assessment;
}
