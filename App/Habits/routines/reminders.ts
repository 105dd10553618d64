import { listOf, read } from '@tessarin/shape';
import { errors } from '../../Platform/errors';
import { withReminders } from '../../Session/reminders';
import { makeConfirmed } from '../../Session/routines/changes';
import { selectAccessToken } from '../../Session/state/login';
import { PatientTypes, selectPatientProfile } from '../../Session/state/patient';
import { call, put, type Routine, select } from '../../Store/effects';
import type { RootState } from '../../Store/rootReducer';
import { HabitTypes } from '../state/actions';
import { type HabitNotificationConfiguration, habitNotificationConfiguration } from '../state/records';
import { ensureParityWithConfigs, updateLocalNotificationsForOneHabit } from './localNotifications';
import { createHabits } from './service';

const configurations = listOf(habitNotificationConfiguration);

export function* getAllNotificationConfigurations(): Routine {
  try {
    const { Habits } = yield* createHabits();
    const held = yield* call(Habits.getAllNotifications, { enabled: true });
    yield* put(HabitTypes.getAllNotificationConfigurationsSuccess(read(configurations, held)));
  } catch (error) {
    errors.captureException(error);
    yield* put(HabitTypes.getAllNotificationConfigurationsFailure());
  }
}

export function* getNotificationConfigurations({ habitId }: { habitId: string }): Routine {
  try {
    const { Habits } = yield* createHabits();
    const held = read(configurations, yield* call(Habits.getNotifications, { habitId }));
    yield* put(HabitTypes.getNotificationConfigurationsSuccess(habitId, held));
  } catch (error) {
    errors.captureException(error);
    yield* put(HabitTypes.getNotificationConfigurationsFailure(habitId));
  }
}

type Saving = ReturnType<typeof HabitTypes.updateNotificationConfiguration>;

export function* updateNotificationConfiguration({ habitId, notificationType, values }: Saving): Routine {
  const { enabled } = values;
  const reminderTime = enabled ? values.reminderTime : null;
  const weekDays = enabled ? values.weekDays : null;
  try {
    if (!notificationType) throw new TypeError('The habit has no reminder to change');
    const change = { habitId, notificationType, enabled, reminderTime, weekDays };
    const { Habits } = yield* createHabits();
    const saved = yield* makeConfirmed(
      async () => read(habitNotificationConfiguration, await Habits.updateNotification(change)),
      async () => {
        const held = read(configurations, await Habits.getNotifications({ habitId }));
        const found = held.find(({ type }) => type === notificationType);
        const isMade =
          String([found?.enabled, found?.reminder_time, found?.week_days]) ===
          String([enabled, reminderTime, weekDays]);
        return isMade && found !== undefined && found;
      },
    );
    yield* call(updateLocalNotificationsForOneHabit, saved);
    yield* getAllNotificationConfigurations();
    yield* put(HabitTypes.updateNotificationConfigurationSuccess(habitId, saved));
  } catch (error) {
    errors.captureException(error);
    yield* put(HabitTypes.updateNotificationConfigurationFailure());
  }
}

const HABITS_SERVICE = 'wellness_habits';

const isEligible = (state: RootState) => Object.hasOwn(selectPatientProfile(state).eligibleServices, HABITS_SERVICE);
const isSwitchedOn = (state: RootState) => state.features.habitNotifications;

/** Makes the phone's reminders match those of the service. If the service doesn't answer, they stay unchanged. */
export function* ensureNotificationParity(): Routine {
  if (!(yield* select(isSwitchedOn)) || !(yield* select(isEligible))) return;
  const { Habits } = yield* createHabits();
  let held: HabitNotificationConfiguration[] | undefined;
  try {
    // The request is part of the queued work, so that a reminder saved in the meantime can't be overwritten by older
    // data.
    yield* call(withReminders, async (phone) => {
      held = read(configurations, await Habits.getAllNotifications({ enabled: true }));
      await ensureParityWithConfigs(phone, held);
    });
  } catch (error) {
    errors.captureException(error);
  }
  yield* put(
    held
      ? HabitTypes.getAllNotificationConfigurationsSuccess(held)
      : HabitTypes.getAllNotificationConfigurationsFailure(),
  );
}

export function* cancelAllHabitLocalNotifications(): Routine {
  try {
    yield* call(withReminders, (phone) => phone.cancelAll());
  } catch (error) {
    errors.captureException(error);
  }
}

/** Removes all reminders from the phone when the member has signed out or may no longer have any. */
export function* onHabitNotificationFeatureChange({ type }: { type: string }): Routine {
  const { eligibleServices } = yield* select(selectPatientProfile);
  // An empty list can also mean that the services couldn't be loaded.
  const areServicesKnown =
    type === PatientTypes.penwickV2UserFetchSuccess.type || Object.keys(eligibleServices).length > 0;
  const isSignedOut = !(yield* select(selectAccessToken));
  const isExcluded = areServicesKnown && !(yield* select(isEligible));
  if (isSignedOut || isExcluded || !(yield* select(isSwitchedOn))) yield* cancelAllHabitLocalNotifications();
}
