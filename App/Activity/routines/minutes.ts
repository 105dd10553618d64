import { listOf, read } from '@tessarin/shape';
import { buffers, type Channel } from 'redux-saga';
import * as saga from 'redux-saga/effects';
import { toast } from '../../Components/windows/toasts';
import { STORE_DATE } from '../../Core/dates';
import { LoggerTypes } from '../../Core/state/logger';
import { today } from '../../Core/today';
import { selectServiceFeatures } from '../../Home/state/content';
import { dayjs } from '../../I18n/dates';
import { I18n } from '../../I18n/I18n';
import { clock } from '../../Platform/clock';
import { errors } from '../../Platform/errors';
import { makeConfirmed } from '../../Session/routines/changes';
import { spreadNewDay } from '../../Session/routines/newDay';
import { nextChance } from '../../Session/routines/sessionScope';
import { call, put, type Routine, race, select, take } from '../../Store/effects';
import { ActiveMinutesTypes } from '../state/actions';
import { activeMinutesWeek, weeklyActiveMinutes } from '../state/records';
import { createActiveMinutes, reasonOf } from './service';

type LoginOutcome = ReturnType<
  typeof ActiveMinutesTypes.serviceLoginSuccess | typeof ActiveMinutesTypes.serviceLoginFailure
>;

function* putAndLogAction(action: LoginOutcome): Routine {
  yield* put(action);
  // The log stays on the device after signing out, so it must not identify the member.
  const said = { ...action, terraReferenceId: undefined };
  yield* put(LoggerTypes.log(`Action: ${JSON.stringify(said)}`));
}

/** Registers the member with the active-minutes service. */
export function* activeMinutesLogin(): Routine {
  if (!(yield* select(selectServiceFeatures))('fitness_trackers')) {
    return yield* putAndLogAction(ActiveMinutesTypes.serviceLoginFailure(undefined, 'User is not elligible'));
  }
  try {
    const { data } = yield* call((yield* createActiveMinutes()).login);
    yield* putAndLogAction(ActiveMinutesTypes.serviceLoginSuccess(data.terra_reference_id));
  } catch (error) {
    yield* putAndLogAction(ActiveMinutesTypes.serviceLoginFailure(reasonOf(error)));
    errors.captureException(error);
  }
}

/** The current week from Monday to Sunday, in the member's time zone. */
function presentWeek() {
  const now = dayjs(clock.now());
  return { from: now.startOf('isoWeek').format(STORE_DATE), to: now.endOf('isoWeek').format(STORE_DATE) };
}

function* readWeek(): Routine {
  try {
    const asked = presentWeek();
    const week = yield* call((yield* createActiveMinutes()).getActiveMinutes, asked);
    // A new week has begun while the request was running.
    if (presentWeek().from !== asked.from) return yield* readWeek();
    yield* put(ActiveMinutesTypes.getActiveMinutesSuccess(read(weeklyActiveMinutes, week)));
  } catch (error) {
    yield* put(ActiveMinutesTypes.getActiveMinutesFailure());
    errors.captureException(error);
  }
}

export function* getActiveMinutes(): Routine {
  yield* spreadNewDay();
  yield* readWeek();
}

export function* getHistory({ from, weeksBackCount }: ReturnType<typeof ActiveMinutesTypes.getHistory>): Routine {
  try {
    const weeks = yield* call((yield* createActiveMinutes()).getHistory, { from, weeksBackCount });
    yield* put(ActiveMinutesTypes.getHistorySuccess(read(listOf(activeMinutesWeek), weeks).reverse()));
  } catch (error) {
    yield* put(ActiveMinutesTypes.getHistoryFailure());
    errors.captureException(error);
  }
}

type TargetChange = ReturnType<typeof ActiveMinutesTypes.updateWeeklyTarget>;

function* sendTarget({ target, changeType = 'manual' }: TargetChange): Routine {
  const { setWeeklyTarget, getActiveMinutes } = yield* createActiveMinutes();
  yield* makeConfirmed(
    async () => {
      await setWeeklyTarget({ target, changeType });
      return true;
    },
    async () => {
      const week = read(weeklyActiveMinutes, await getActiveMinutes(presentWeek()));
      // A member who keeps the current target only removes the suggestion, so that has to be gone.
      return week.weekly_goal === target && (changeType === 'manual' || !week.suggested_weekly_goal);
    },
  );
}

/** After a suggestion was accepted, shows the new daily target as soon as the service has calculated it. */
function* confirmTarget(waiting: Channel<TargetChange>): Routine<TargetChange | undefined> {
  type Week = ReturnType<typeof ActiveMinutesTypes.getActiveMinutesSuccess>;
  const { week, next } = yield* race({
    week: take<Week>(ActiveMinutesTypes.getActiveMinutesSuccess.type),
    next: takeNext(waiting),
  });
  if (week) {
    const dailyGoal = week.activeMinutes.daily_goal;
    toast.show({
      text1: I18n.t('ActiveMinutes.promptNewTarget.updated.title'),
      text2: dailyGoal === undefined ? undefined : I18n.t('ActiveMinutes.promptNewTarget.updated.copy', { dailyGoal }),
    });
  }
  return next;
}

function* takeNext(waiting: Channel<TargetChange>): Routine<TargetChange> {
  return (yield saga.take(waiting)) as TargetChange;
}

/**
 * Sends one target at a time, because two requests could arrive in the wrong order. While one is being sent, only the
 * latest choice waits, and only the last result is shown.
 */
export function* updateWeeklyTarget(first: TargetChange): Routine {
  const waiting = (yield saga.actionChannel(
    ActiveMinutesTypes.updateWeeklyTarget.type,
    buffers.sliding(1),
  )) as Channel<TargetChange>;
  for (let change: TargetChange | undefined = first; change; ) {
    let failure: unknown;
    try {
      yield* sendTarget(change);
    } catch (error) {
      errors.captureException(error);
      failure = error;
    }
    let [next] = (yield saga.flush(waiting)) as TargetChange[];
    if (!next && failure) {
      toast.show({
        text1: I18n.t('ActiveMinutes.changeTarget.updateErrorAlert.title'),
        text2: I18n.t('ActiveMinutes.changeTarget.updateErrorAlert.subtitle'),
      });
      yield* put(ActiveMinutesTypes.updateWeeklyTargetFailure());
    } else if (!next) {
      yield* put(ActiveMinutesTypes.updateWeeklyTargetSuccess());
      yield* put(ActiveMinutesTypes.getActiveMinutes());
      if (change.changeType === 'accept_prompt') next = yield* confirmTarget(waiting);
    }
    change = next;
  }
}

const CELEBRATION_TRIES = 3;

/**
 * Tells the service that this week's goal has been celebrated, so that the member's other devices don't do it again.
 */
export function* setConfettiShown(): Routine {
  // The request may only succeed next week, so the date is fixed now.
  const currentDate = today();
  for (let failures = 0; ; ) {
    try {
      yield* call((yield* createActiveMinutes()).setConfettiShown, { currentDate });
      yield* put(ActiveMinutesTypes.setConfettiShownSuccess());
      return void (yield* put(ActiveMinutesTypes.getActiveMinutes()));
    } catch (error) {
      failures += 1;
      errors.captureException(error);
      if (failures === CELEBRATION_TRIES) return void (yield* put(ActiveMinutesTypes.setConfettiShownFailure()));
    }
    yield* nextChance(failures);
  }
}
