import type { Bilingual, ValueOf } from './common.types';

export enum WeekDay {
  Mon = 1,
  Tue = 2,
  Wed = 3,
  Thu = 4,
  Fri = 5,
  Sat = 6,
  Sun = 7,
}

/** Pending habits were never started. Completed ones were started and then stopped. */
export const State = { Ongoing: 'ongoing', Pending: 'pending', Completed: 'completed' } as const;
export type State = ValueOf<typeof State>;

export const NotificationType = { GET_PREPARED: 'get_prepared', DO_HABIT: 'do_habit' } as const;
export type NotificationType = ValueOf<typeof NotificationType>;

export type HabitCategory = { identifier: string; title: Bilingual };

export type HabitSummary = { identifier: string; title: Bilingual; state: State };

export type HabitTopic = { identifier: string; title: Bilingual; habits: HabitSummary[] };

/** A cue that comes with the habit, such as "After breakfast". */
export type HabitPromptOption = { identifier: string; message: Bilingual };

/** The cue that the member chose: one that comes with the habit (type "built-in") or a text of their own. */
export type HabitPromptChoice = { type: string; identifier?: string; message?: Bilingual; custom_message?: string };

export type Habit = HabitSummary & {
  /** Markdown. */
  description: Bilingual;
  image?: { src: string };
  /** Set for habits that are shown on particular days. */
  cadence?: unknown;
  /** How much of the habit is done on the requested day, from 0 to 100. */
  status?: { percentage: number };
  started_at?: string | null;
  prompt?: HabitPromptChoice | null;
  prompt_options?: HabitPromptOption[];
};

export type HabitDayProgress = { day: string; progress: { percentage: number } };

export type HabitStats = {
  commits: { done: number };
  days: { done: number };
  weeks: { done: number };
  longest_daily_streak: number;
};

export type HabitNotificationConfiguration = {
  habit: { identifier: string; title: Bilingual };
  type: NotificationType;
  enabled: boolean;
  /** "HH:mm:ss" in the member's time zone. */
  reminder_time: string | null;
  /** From 1 for Monday to 7 for Sunday; null means every day. */
  week_days: number[] | null;
  instruction?: Bilingual;
};
