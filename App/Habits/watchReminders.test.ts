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
  ['a sign-in and its services', [login, services], ['login']],
  ['services alone', [services], []],
  ['services that complete both pairs', [login, flags, services], ['reAuth']],
  ['flags that change again and again', [services, flags, flags, flags], ['reAuth']],
])('reminders are compared after %s', async (_, events, pairs) => {
  const compare = jest.fn();
  const { run, dispatch, log } = startSession();
  run(watchForHabitNotificationSafetyCheck, compare);
  for (const event of events) dispatch(event);
  expect(log).toEqual(pairs.map((pair) => `Habit notifications safety check running after "${pair}"`));
  expect(compare).toHaveBeenCalledTimes(pairs.length);
});

const { type: READ } = PatientTypes.penwickV2UserFetchSuccess;

test.each([
  ['are none, as the service says', READ, {}, true, 1],
  ['could not be read', 'SET_APP_FOREGROUNDED', {}, true, 0],
  ['lack the habits', 'SET_APP_FOREGROUNDED', { legal_consults: {} }, true, 1],
  ['include the habits', READ, { wellness_habits: {} }, true, 0],
  ['include the habits, but reminders are switched off', READ, { wellness_habits: {} }, false, 1],
])(
  'whether a member keeps reminders whose services %s',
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
