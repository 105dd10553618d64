import { anything, flag, id, listOf, number, oneOf, record, type Shape, type Shaped, text } from '@tessarin/shape';

/** The records of the Habits service, and what the content service has to say about a habit. */

/** In the member's language through `I18n.serverString`. */
const bilingual = record({}, { en: text, fr: text });
const part = record({ percentage: number });
const count = record({ done: number });

/** Pending: never taken up. Completed: taken up once and given up since. */
const state = oneOf('ongoing', 'pending', 'completed');

export const habitCategory = record({ identifier: id, title: bilingual });
export const habitTopic = record({
  identifier: id,
  title: bilingual,
  habits: listOf(record({ identifier: id, title: bilingual, state })),
});

/** A cue that the habit itself proposes, such as "After breakfast". */
const promptOption = record({ identifier: id, message: bilingual });

export const habit = record(
  { identifier: id, title: bilingual },
  {
    state,
    /** Markdown. */
    description: bilingual,
    image: record({ src: text }),
    /** Set for habits that belong on the member's day. */
    cadence: anything,
    /** How much of it is done on the day asked for; 100 is all. */
    status: part,
    /** A day or a moment. */
    started_at: text,
    /** The member's cue: one of the options, with type "built-in", or words of their own. */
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
    /** "HH:mm:ss" on the clock of wherever the member is. */
    reminder_time: clockTime,
    /** From 1 for Monday to 7 for Sunday. Without them it is every day. */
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
    thumbnail: record({}, { url: text }),
    audio: anything,
    video: anything,
    service_filter: record(
      {},
      { boolean_operator: text, services: listOf(record({ service_id: text }, { id, name: text })) },
    ),
  },
);

/** Without an id the content service does not know the habit. */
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

/** How this week goes for a habit, as the app itself counts. */
export type HabitProgressStats = {
  completedFirstTime: boolean;
  weekly: { timesCompleted: number; thirdTimeCompletedOn?: string };
};

/** What the member has chosen in the reminder's form. */
export type HabitReminderValues = { enabled: boolean; weekDays: number[]; reminderTime: string | null };

/** One of the proposed cues, or words of the member's own. */
export type NewPrompt = { identifier?: string; custom_message?: string };

/** What Today still has to open for a habit that was started, or is to be changed, on its own page. */
export type HabitDeferredActions = {
  /** Today's list is older than what happened there. */
  refresh: boolean;
  habit: { id: string; showCupboard?: boolean; showPromptModal?: boolean; showModifyModal?: boolean };
};
