import { knownListOf, listOf, read } from '@tessarin/shape';
import { STORE_DATE } from '../../Core/dates';
import { today } from '../../Core/today';
import { dayjs } from '../../I18n/dates';
import { clock } from '../../Platform/clock';
import { avoidMidnightRush } from '../../Session/routines/newDay';
import { retryUntilAnswered } from '../../Session/routines/retryUntilAnswered';
import { all, call, put, type Routine, select } from '../../Store/effects';
import { HabitTypes } from '../state/actions';
import { selectHabits } from '../state/habits';
import { type Habit, type HabitProgressStats, habit, habitDayProgress, habitStats } from '../state/records';
import { createHabits } from './service';

const progressOfDays = listOf(habitDayProgress);

/** Only a third time in the week matters, and none is possible before Wednesday. */
const WEDNESDAY = 3;
const ENOUGH_FOR_THE_WEEK = 3;

/** The weekly figures of a habit, or undefined if they can't be loaded. */
export function* getProgressStats(habitId: string): Routine<HabitProgressStats | undefined> {
  const now = dayjs(clock.now());
  const fromDate = now.startOf('isoWeek').format(STORE_DATE);
  const isTooEarly = now.isoWeekday() < WEDNESDAY;
  try {
    const { Habits } = yield* createHabits();
    const { stats, days } = yield* all({
      stats: call(Habits.getStats, { habitId }),
      days: call(async () => (isTooEarly ? [] : Habits.getDailyProgress({ habitId, fromDate, toDate: today() }))),
    });
    const done = read(progressOfDays, days)
      .filter(({ progress }) => progress.percentage === 100)
      .map(({ day }) => day);
    return {
      completedFirstTime: read(habitStats, stats).commits?.done === 1,
      weekly: { timesCompleted: done.length, thirdTimeCompletedOn: done.sort()[ENOUGH_FOR_THE_WEEK - 1] },
    };
  } catch {
    return undefined;
  }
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

function* readList(date: string, reading: number): Routine<Habit[]> {
  const { Habits } = yield* createHabits();
  const habits = inOrder(read(knownListOf(habit), yield* call(Habits.getHabitList, { date })));
  const { progressStats } = (yield* select(selectHabits)).habits;
  yield* show(date, reading, HabitTypes.getHabitListSuccess(habits, progressStats));
  return habits;
}

/** Returns no habits if the list can't be loaded. */
function* tryToReadList(date: string): Routine<Habit[]> {
  yield* avoidMidnightRush();
  begun += 1;
  const reading = begun;
  try {
    return yield* readList(date, reading);
  } catch {
    yield* show(date, reading, HabitTypes.getHabitListFailure());
    return [];
  }
}

/** The weekly figures take two requests for each habit, so the list is shown before them. */
function* readFigures(habits: Habit[]): Routine {
  const { progressStats: before } = (yield* select(selectHabits)).habits;
  const loaded = yield* all(
    Object.fromEntries(habits.map(({ identifier }) => [identifier, getProgressStats(identifier)])),
  );
  const { progressStats: now } = (yield* select(selectHabits)).habits;
  // A habit that was marked in the meantime has newer ones.
  const latest = Object.entries(loaded).flatMap(([id, stats]) =>
    stats && now[id] === before[id] ? [[id, stats]] : [],
  );
  yield* put(HabitTypes.progressStatsLoaded(Object.fromEntries(latest)));
}

export function* getHabitList({ date }: { date: string }): Routine {
  yield* readFigures(yield* tryToReadList(date));
}

/** Loads the list after a change, unless the member has moved on to another day. */
export function* readAgain(date?: string): Routine {
  if (date && (yield* select(isShown(date)))) yield* tryToReadList(date);
}

/** Loads a day again without showing a loading state or an error. */
export function* reloadQuietly(date: string): Routine {
  if (!(yield* select(isShown(date)))) return;
  begun += 1;
  yield* readFigures(yield* readList(date, begun));
}

/** The member may have changed habits on another device while the app was closed. */
export function* readShownDays(): Routine {
  const { habits, dailyProgress } = yield* select(selectHabits);
  const { fromDate, toDate } = dailyProgress;
  if (fromDate && toDate) yield* put(HabitTypes.getDailyProgressList(fromDate, toDate));
  try {
    if (habits.date) yield* reloadQuietly(habits.date);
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
  yield* avoidMidnightRush();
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
    // The UTC date can be a day before or after the local one. The later of both makes sure that today is included.
    const utcDay = dayjs(clock.now()).utc().format(STORE_DATE);
    // biome-ignore lint/complexity/useMathMinMax: these are texts, and Math.max only compares numbers
    const toDate = today() > utcDay ? today() : utcDay;
    const progress = yield* call(Habits.getDailyProgress, { habitId: id, fromDate, toDate });
    yield* put(HabitTypes.getSingleHabitProgressSuccess(id, read(progressOfDays, progress)));
  } catch {
    yield* put(HabitTypes.getSingleHabitProgressFailure(id));
  }
}
