import { listOf, read } from '@tessarin/shape';
import { toast } from '../../Components/windows/toasts';
import { today } from '../../Core/today';
import { I18n } from '../../I18n/I18n';
import { errors } from '../../Platform/errors';
import { makeConfirmed, readWhenPossible } from '../../Session/routines/changes';
import { all, call, put, type Routine } from '../../Store/effects';
import { HabitTypes } from '../state/actions';
import { habit, habitDayProgress, type NewPrompt } from '../state/records';
import { getProgressStats, readAgain, reloadQuietly } from './days';
import { removeLocalNotificationsForOneHabit } from './localNotifications';
import { createHabits } from './service';

type OnDay = { id: string; date: string };
type PromptChange = { id: string; prompt: NewPrompt; date?: string };

/** Returns a function that reads the habit from the service, to check whether a change has been made. */
function* reader(habitId: string) {
  const { Habits } = yield* createHabits();
  return async () => read(habit, await Habits.getHabitDetails({ habitId }));
}

export function* startHabit({ id, hasSupportingContent }: ReturnType<typeof HabitTypes.startHabit>): Routine {
  try {
    const { Habits } = yield* createHabits();
    const held = yield* reader(id);
    yield* makeConfirmed(
      () => Habits.startHabit({ habitId: id, userRequest: { prompt: null, start_date: today() } }),
      async () => (await held()).state === 'ongoing',
    );
    yield* put(HabitTypes.startHabitSuccess(id, { showCupboard: hasSupportingContent, showPromptModal: true }));
  } catch {
    yield* put(HabitTypes.startHabitFailure());
  }
}

export function* removeHabit({ id, date }: OnDay): Routine {
  try {
    const { Habits } = yield* createHabits();
    const held = yield* reader(id);
    yield* makeConfirmed(
      () => Habits.stopHabit({ habitId: id }),
      async () => (await held()).state !== 'ongoing',
    );
  } catch (error) {
    errors.captureException(error);
    return void (yield* put(HabitTypes.removeHabitFailure()));
  }
  try {
    yield* call(removeLocalNotificationsForOneHabit, id);
  } catch (error) {
    // The habit has been stopped, and can't be stopped again. Its reminders are removed at the next check.
    errors.captureException(error);
  }
  yield* readAgain(date);
  yield* put(HabitTypes.removeHabitSuccess());
}

const MARKS = [HabitTypes.doneHabit, HabitTypes.undoneHabit];

/** Marks a habit as done on a day, or removes the mark. */
function* mark({ id, date }: OnDay, isDone: boolean): Routine {
  const { Habits } = yield* createHabits();
  const isMarked = async () => {
    const days = await Habits.getDailyProgress({ habitId: id, fromDate: date, toDate: date });
    return read(listOf(habitDayProgress), days).some(
      ({ day, progress }) => day === date && progress.percentage === 100,
    );
  };
  yield* makeConfirmed(
    () => (isDone ? Habits.performHabit : Habits.cancelHabit)({ habitId: id, date }),
    async () => (await isMarked()) === isDone,
  );
}

/** A mark only changes the weekly figures of its own habit, so the others' aren't loaded again. */
function* showMark({ id, date }: OnDay, isDone: boolean): Routine {
  const { stats } = yield* all({ list: readAgain(date), stats: getProgressStats(id) });
  yield* put(HabitTypes.habitMarked(id, date, isDone, stats));
}

/** Tells the member here and not on Today, because another tab may be open by now. */
function* tellFailedMark({ date }: OnDay): Routine {
  toast.show({ text1: I18n.t('Habits.habit.retry') });
  yield* readWhenPossible(() => reloadQuietly(date), MARKS);
}

export function* doneHabit(action: OnDay): Routine {
  try {
    yield* mark(action, true);
  } catch {
    yield* tellFailedMark(action);
    return void (yield* put(HabitTypes.doneHabitFailure()));
  }
  yield* showMark(action, true);
  yield* put(HabitTypes.doneHabitSuccess());
}

export function* undoneHabit(action: OnDay): Routine {
  try {
    yield* mark(action, false);
  } catch {
    yield* tellFailedMark(action);
    return void (yield* put(HabitTypes.undoneHabitFailure()));
  }
  yield* showMark(action, false);
  yield* put(HabitTypes.undoneHabitSuccess());
}

export function* updateHabitPrompt({ id, prompt, date }: PromptChange): Routine {
  const { identifier, custom_message } = prompt;
  try {
    if (!identifier && !custom_message) throw new TypeError('missing prompt required parameters');
    const { Habits } = yield* createHabits();
    const held = yield* reader(id);
    yield* makeConfirmed(
      () =>
        identifier
          ? Habits.updateBuiltInPrompt({ habitId: id, promptId: identifier })
          : Habits.updateCustomPrompt({ habitId: id, customMessage: custom_message ?? '' }),
      async () => {
        const now = (await held()).prompt;
        return identifier ? now?.identifier === identifier : now?.custom_message === custom_message;
      },
    );
  } catch {
    return void (yield* put(HabitTypes.updateHabitPromptFailure()));
  }
  yield* readAgain(date);
  yield* put(HabitTypes.updateHabitPromptSuccess());
}

export function* removeHabitPrompt({ id, date }: PromptChange): Routine {
  try {
    const { Habits } = yield* createHabits();
    const held = yield* reader(id);
    yield* makeConfirmed(
      () => Habits.removePrompt({ habitId: id }),
      async () => !(await held()).prompt,
    );
  } catch {
    return void (yield* put(HabitTypes.removeHabitPromptFailure()));
  }
  yield* readAgain(date);
  yield* put(HabitTypes.removeHabitPromptSuccess());
}
