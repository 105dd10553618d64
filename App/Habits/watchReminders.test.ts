import { featuresActions } from '../Core/state/features';
import { localNotifications } from '../Platform/localNotifications';
import { LoginTypes } from '../Session/state/login';
import { PatientTypes } from '../Session/state/patient';
import { startSession } from '../Store/testing';
import { onHabitNotificationFeatureChange } from './routines/reminders';
import { watchForHabitNotificationSafetyCheck } from './watchReminders';

const services = PatientTypes.penwickV2UserFetchSuccess({ eligibleServices: {} } as never);
const flags = featuresActions.setFeatures({});
const login = LoginTypes.loginSuccess({} as never);

test.each([
  ['signing in and loading the services', [login, services], ['login']],
  ['only loading the services', [services], []],
  ['loading the services when that completes both pairs', [login, flags, services], ['reAuth']],
  ['flags that change several times', [services, flags, flags, flags], ['reAuth']],
])('reminders are checked after %s', async (_, events, pairs) => {
  const compare = jest.fn();
  const { run, dispatch, log } = startSession();
  run(watchForHabitNotificationSafetyCheck, compare);
  for (const event of events) dispatch(event);
  expect(log).toEqual(pairs.map((pair) => `Habit notifications safety check running after "${pair}"`));
  expect(compare).toHaveBeenCalledTimes(pairs.length);
});

const { type: READ } = PatientTypes.penwickV2UserFetchSuccess;

test.each([
  ['are empty according to the service', READ, {}, true, 1],
  ['could not be loaded', 'SET_APP_FOREGROUNDED', {}, true, 0],
  ["don't include habits", 'SET_APP_FOREGROUNDED', { legal_consults: {} }, true, 1],
  ['include habits', READ, { wellness_habits: {} }, true, 0],
  ['include habits, while reminders are switched off', READ, { wellness_habits: {} }, false, 1],
])(
  'whether reminders are kept for a member whose services %s',
  async (_, type, eligibleServices, habitNotifications, times) => {
    const cancelAll = jest.spyOn(localNotifications, 'cancelAll').mockClear();
    const { run } = startSession({
      login: { accessToken: 'token' },
      features: { habitNotifications },
      patient: { profile: { eligibleServices } },
    });
    await run(onHabitNotificationFeatureChange, { type });
    expect(cancelAll).toHaveBeenCalledTimes(times);
  },
);
