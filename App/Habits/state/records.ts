import { anything, flag, id, listOf, number, oneOf, record, type Shape, type Shaped, text } from '@tessarin/shape';

/** The records of the habits service, and the content service's articles about a habit. */

/** `I18n.serverString` chooses the member's language. */
const bilingual = record({}, { en: text, fr: text });
const part = record({ percentage: number });
const count = record({ done: number });

/** Pending: never added. Completed: added once, and removed since. */
const state = oneOf('ongoing', 'pending', 'completed');

export const habitCategory = record({ identifier: id, title: bilingual });
export const habitTopic = record({
  identifier: id,
  title: bilingual,
  habits: listOf(record({ identifier: id, title: bilingual, state })),
});

/** A cue that the habit suggests, such as "After breakfast". */
const promptOption = record({ identifier: id, message: bilingual });

export const habit = record(
  { identifier: id, title: bilingual },
  {
    state,
    /** Markdown. */
    description: bilingual,
    image: record({ src: text }),
    /** Set for habits that belong in the daily list. */
    cadence: anything,
    /** How much is done on the requested day, up to 100. */
    status: part,
    /** A date, with or without a time. */
    started_at: text,
    /** The member's cue: either one of the options, with type "built-in", or their own words. */
    prompt: record({ type: text }, { identifier: id, message: bilingual, custom_message: text }),
    prompt_options: listOf(promptOption),
  },
);

export const habitDayProgress = record({ day: text, progress: part });

export const habitStats = record({}, { commits: count, days: count, weeks: count, longest_daily_streak: number });

const clockTime: Shape<string> = (value) =>
  typeof value === 'string' && /^([01]\d|2[0-3]):[0-5]\d:[0-5]\d$/.test(value) ? value : undefined;

export const habitNotificationConfiguration = record(
  { habit: record({ identifier: id }, { title: bilingual }), type: oneOf('do_habit', 'get_prepared'), enabled: flag },
  {
    /** Local time, as "HH:mm:ss". */
    reminder_time: clockTime,
    /** From 1 for Monday to 7 for Sunday. If missing, the reminder is for every day. */
    week_days: listOf(oneOf(1, 2, 3, 4, 5, 6, 7)),
    instruction: bilingual,
  },
);

const libraryItem = record(
  { id },
  {
    title: text,
    locale: text,
    length: number,
    difficulty: text,
    thumbnail: record({ url: text }),
    audio: anything,
    video: anything,
    service_filter: record(
      {},
      { boolean_operator: text, services: listOf(record({ service_id: text }, { id, name: text })) },
    ),
  },
);

/** An answer without an id means that the content service has nothing about the habit. */
export const habitDocument = record(
  { id },
  {
    related_content: listOf(libraryItem),
    expert: record({ name: text }, { job_title: text, profile_picture: record({ url: text }) }),
  },
);

export type HabitCategory = Shaped<typeof habitCategory>;
export type HabitTopic = Shaped<typeof habitTopic>;
export type HabitSummary = HabitTopic['habits'][number];
export type HabitState = HabitSummary['state'];
export type Habit = Shaped<typeof habit>;
export type HabitPromptOption = Shaped<typeof promptOption>;
export type HabitDayProgress = Shaped<typeof habitDayProgress>;
export type HabitStats = Shaped<typeof habitStats>;
export type HabitNotificationConfiguration = Shaped<typeof habitNotificationConfiguration>;
export type NotificationType = HabitNotificationConfiguration['type'];
export type HabitContent = {
  relatedContent?: Shaped<typeof habitDocument>['related_content'];
  expert?: Shaped<typeof habitDocument>['expert'];
};

/** The member's progress with a habit this week, calculated by the app. */
export type HabitProgressStats = {
  completedFirstTime: boolean;
  weekly: { timesCompleted: number; thirdTimeCompletedOn?: string };
};

/** The values of the reminder's form. */
export type HabitReminderValues = { enabled: boolean; weekDays: number[]; reminderTime: string | null };

/** Either a suggested cue, or the member's own words. */
export type NewPrompt = { identifier?: string; custom_message?: string };

/** What Today should open after a habit was added or edited on its own page. */
export type HabitDeferredActions = {
  /** Today's list has to be loaded again first. */
  refresh: boolean;
  habit: { id: string; showCupboard?: boolean; showPromptModal?: boolean; showModifyModal?: boolean };
};
