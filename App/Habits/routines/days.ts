import { knownListOf, listOf, read } from '@tessarin/shape';
import { STORE_DATE } from '../../Core/dates';
import { today } from '../../Core/today';
import { dayjs } from '../../I18n/dates';
import { clock } from '../../Platform/clock';
import { spreadNewDay } from '../../Session/routines/newDay';
import { retryUntilAnswered } from '../../Session/routines/retryUntilAnswered';
import { all, call, put, type Routine, select } from '../../Store/effects';
import { HabitTypes } from '../state/actions';
import { selectHabits } from '../state/habits';
import { type Habit, type HabitProgressStats, habit, habitDayProgress, habitStats } from '../state/records';
import { createHabits } from './service';

const progressOfDays = listOf(habitDayProgress);

/** The earliest day on which a habit can have been done three times in the week. */
const WEDNESDAY = 3;
const ENOUGH_FOR_THE_WEEK = 3;

function* getProgressStats(habitId: string): Routine<HabitProgressStats> {
  const { Habits } = yield* createHabits();
  const { commits } = read(habitStats, yield* call(Habits.getStats, { habitId }));
  const now = dayjs(clock.now());
  const fromDate = now.startOf('isoWeek').format(STORE_DATE);
  const days =
    now.isoWeekday() < WEDNESDAY
      ? []
      : read(progressOfDays, yield* call(Habits.getDailyProgress, { habitId, fromDate, toDate: today() }));
  const done = days.filter(({ progress }) => progress.percentage === 100).map(({ day }) => day);
  return {
    completedFirstTime: commits?.done === 1,
    weekly: { timesCompleted: done.length, thirdTimeCompletedOn: done.sort()[ENOUGH_FOR_THE_WEEK - 1] },
  };
}

const percentageOf = ({ status }: Habit) => status?.percentage ?? 0;
const startOf = ({ started_at }: Habit) => (started_at && dayjs(started_at).unix()) || 0;

/** Habits that are still to do come first, and among those the newest. */
const inOrder = (habits: Habit[]) =>
  [...habits].sort((one, other) => percentageOf(one) - percentageOf(other) || startOf(other) - startOf(one));

/** Several requests can run at the same time. Answers older than the one shown are dropped. */
let begun = 0;
let newest = 0;

const isShown = (date: string) => (state: Parameters<typeof selectHabits>[0]) =>
  selectHabits(state).habits.date === date;

function* show(date: string, reading: number, outcome: { type: string }): Routine {
  if (reading < newest || !(yield* select(isShown(date)))) return;
  newest = reading;
  yield* put(outcome);
}

/** Returns whether the weekly figures could be loaded, too. */
function* readDay(date: string, reading: number): Routine<boolean> {
  const { Habits } = yield* createHabits();
  const habits = inOrder(read(knownListOf(habit), yield* call(Habits.getHabitList, { date })));
  const { progressStats } = (yield* select(selectHabits)).habits;
  yield* show(date, reading, HabitTypes.getHabitListSuccess(habits, progressStats));
  // The weekly figures take two more requests for each habit, so the list is shown before them, and without them if
  // they fail.
  try {
    const stats = yield* all(
      Object.fromEntries(habits.map(({ identifier }) => [identifier, getProgressStats(identifier)])),
    );
    yield* show(date, reading, HabitTypes.getHabitListSuccess(habits, stats));
    return true;
  } catch {
    // The figures are loaded again with the next list.
    return false;
  }
}

export function* getHabitList({ date }: { date: string }): Routine<boolean> {
  yield* spreadNewDay();
  begun += 1;
  const reading = begun;
  try {
    return yield* readDay(date, reading);
  } catch {
    yield* show(date, reading, HabitTypes.getHabitListFailure());
    return false;
  }
}

/**
 * Loads the list after a change, unless the member has moved on to another day. Returns whether both the list and its
 * figures include the change.
 */
export function* readAgain(date?: string): Routine<boolean> {
  if (!date || !(yield* select(isShown(date)))) return false;
  return yield* getHabitList({ date });
}

/** Loads a day again without showing a loading state or an error. */
export function* putRight(date: string): Routine {
  if (!(yield* select(isShown(date)))) return;
  begun += 1;
  yield* readDay(date, begun);
}

/** The member may have changed habits on another device while the app was closed. */
export function* readShownDays(): Routine {
  const { habits, dailyProgress } = yield* select(selectHabits);
  const { fromDate, toDate } = dailyProgress;
  if (fromDate && toDate) yield* put(HabitTypes.getDailyProgressList(fromDate, toDate));
  try {
    if (habits.date) yield* putRight(habits.date);
  } catch {
    // The old rows stay, and the list is loaded again the next time the app is opened.
  }
}

/** The calendar has no button to try again, so this repeats until it succeeds. */
export function* getDailyProgressList(days: { fromDate: string; toDate: string }): Routine {
  function* readProgress(): Routine<boolean> {
    try {
      const { Habits } = yield* createHabits();
      const progress = read(progressOfDays, yield* call(Habits.getDailyProgressList, days));
      yield* put(HabitTypes.getDailyProgressListSuccess(progress));
      return true;
    } catch {
      yield* put(HabitTypes.getDailyProgressListFailure());
      return false;
    }
  }
  yield* spreadNewDay();
  if (!(yield* readProgress())) yield* retryUntilAnswered(readProgress);
}

export function* getSingleHabitStats({ id }: { id: string }): Routine {
  try {
    const { Habits } = yield* createHabits();
    const stats = read(habitStats, yield* call(Habits.getStats, { habitId: id }));
    yield* put(HabitTypes.getSingleHabitStatsSuccess(id, stats));
  } catch {
    yield* put(HabitTypes.getSingleHabitStatsFailure(id));
  }
}

export function* getSingleHabitProgress({ id, fromDate }: { id: string; fromDate: string }): Routine {
  try {
    const { Habits } = yield* createHabits();
    // East of Greenwich the local day begins before the UTC day, so in the morning the local date is the later one.
    const utcDay = dayjs(clock.now()).utc().format(STORE_DATE);
    const toDate = today() > utcDay ? today() : utcDay;
    const progress = yield* call(Habits.getDailyProgress, { habitId: id, fromDate, toDate });
    yield* put(HabitTypes.getSingleHabitProgressSuccess(id, read(progressOfDays, progress)));
  } catch {
    yield* put(HabitTypes.getSingleHabitProgressFailure(id));
  }
}
