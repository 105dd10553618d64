import type { Text } from './content/text';
import { addDays, daysBetween, mondayOf, today } from './days';

type Cue = { type: 'built-in'; identifier: string; message: Text } | { type: 'custom'; custom_message: string };

export type ReminderTimes = { enabled: boolean; reminder_time: string | null; week_days: number[] | null };

/** A member's data for one habit. */
export type MemberHabit = {
  startedAt: string | null;
  /**
   * The periods in which the member had the habit. `until` is the first day without it, and missing while the habit
   * continues.
   */
  runs: { from: string; until?: string }[];
  cue: Cue | null;
  done: Set<string>;
  /**
   * By type. The reminder to do the habit exists from the start, but switched off, because the app can only edit it.
   */
  reminders: Record<string, ReminderTimes>;
};

type MemberHabits = Record<string, MemberHabit>;

const untouched = (): MemberHabit => ({
  startedAt: null,
  runs: [],
  cue: null,
  done: new Set(),
  reminders: { do_habit: { enabled: false, reminder_time: null, week_days: null } },
});

/** A habit that the member began some days ago and sometimes skipped. */
function practised(daysAgo: number, skipEvery: number, stoppedDaysAgo?: number): MemberHabit {
  const from = addDays(today(), -daysAgo);
  const until = stoppedDaysAgo === undefined ? undefined : addDays(today(), -stoppedDaysAgo);
  const days = daysBetween(from, addDays(until ?? today(), -1));
  return {
    ...untouched(),
    startedAt: from,
    runs: [{ from, until }],
    done: new Set(days.filter((_, index) => (index + 1) % skipEvery !== 0)),
  };
}

export type HabitsWorld = Map<string, MemberHabits>;

/** Maya and Zoé already have habits. */
export const createHabits = (): HabitsWorld =>
  new Map<string, MemberHabits>([
    [
      '7001',
      {
        water: {
          ...practised(24, 6),
          reminders: { do_habit: { enabled: true, reminder_time: '07:30:00', week_days: [1, 2, 3, 4, 5] } },
        },
        'lunch-walk': practised(10, 3),
        'bike-errand': practised(30, 2),
        'four-breaths': practised(90, 4, 41),
      },
    ],
    ['7010', { 'phone-to-bed': practised(15, 5) }],
  ]);

/** A member's data for a habit, which is empty if they never added it. */
export function habitOf(world: HabitsWorld, memberId: string, habitId: string): MemberHabit {
  const own = world.get(memberId) ?? {};
  world.set(memberId, own);
  own[habitId] ??= untouched();
  return own[habitId];
}

export function stateOf({ runs }: MemberHabit): 'pending' | 'ongoing' | 'completed' {
  const last = runs.at(-1);
  if (!last) return 'pending';
  return last.until ? 'completed' : 'ongoing';
}

export const ranOn = ({ runs }: MemberHabit, day: string) =>
  runs.some(({ from, until }) => from <= day && (!until || day < until));

export function startHabit(habit: MemberHabit, day: string): void {
  if (stateOf(habit) === 'ongoing') return;
  habit.startedAt = day;
  habit.runs.push({ from: day });
}

export function stopHabit(habit: MemberHabit, day: string): void {
  const last = habit.runs.at(-1);
  if (last) last.until ??= day;
  for (const reminder of Object.values(habit.reminders)) reminder.enabled = false;
}

export function statsOf({ done }: MemberHabit) {
  const days = [...done].sort();
  const perWeek = new Map<string, number>();
  let streak = 0;
  let longest = 0;
  for (const [index, day] of days.entries()) {
    streak = days[index - 1] === addDays(day, -1) ? streak + 1 : 1;
    longest = Math.max(longest, streak);
    perWeek.set(mondayOf(day), (perWeek.get(mondayOf(day)) ?? 0) + 1);
  }
  return {
    commits: { done: days.length },
    days: { done: days.length },
    weeks: { done: [...perWeek.values()].filter((count) => count >= 3).length },
    longest_daily_streak: longest,
  };
}
