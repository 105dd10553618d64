import { createFlags, type Flags } from './flags';
import { surveyAnswers } from './surveys';

/** Everything that the services know and that a member can change. Kept in memory, made anew at each reset. */
export type World = {
  flags: Flags;
  /** What the survey service answers to an event; "none" for every other. */
  surveys: Record<string, 'ready' | 'none' | 'disabled'>;
};

export const createWorld = (): World => ({ flags: createFlags(), surveys: surveyAnswers() });
