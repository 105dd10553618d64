import type { UnknownAction } from '@reduxjs/toolkit';
import { device } from '../../Platform/device';
import { playServices, startSession } from '../../Store/testing';
import { familyActions } from '../state/family';
import { NotificationTypes } from '../state/notifications';
import { PatientTypes } from '../state/patient';
import { addAdult, fetchFamily } from './family';
import { fetchPatientProfile } from './memberData';
import { fetchNotificationPreferences, updateNotificationPreference } from './notificationPreferences';
import { updateProfile } from './profile';

jest.mock('../../Navigation/navigation');

const bo = { id: 'b2', attributes: { type: 'guardian', email: 'bo@home.example' } };
const family = (...members: object[]) => ({ data: members, relationships: {} });

type State = ReturnType<ReturnType<typeof startSession>['getState']>;
type Case = {
  name: string;
  read: () => unknown;
  change: [(action: never) => unknown, UnknownAction];
  /** What the service returns when the data is read before and after the change. */
  held: [object, object];
  shown: (state: State) => unknown;
  expected: unknown;
};

test.each<Case>([
  {
    name: 'an invitation',
    read: fetchFamily,
    change: [addAdult, familyActions.adultInviteRequest({ email: 'bo@home.example' })],
    held: [family(), family(bo)],
    shown: (state) => Object.keys(state.family.members),
    expected: ['b2'],
  },
  {
    name: 'an edit of the profile',
    read: fetchPatientProfile,
    change: [updateProfile, PatientTypes.patientProfileUpdateRequest({ phoneNumber: '5145550199' })],
    held: [{ data: { phone_number: '5145550134' } }, { data: { phone_number: '5145550199' } }],
    shown: (state) => state.patient.profile.phoneNumber,
    expected: '5145550199',
  },
  {
    name: 'a notification setting',
    read: fetchNotificationPreferences,
    change: [updateNotificationPreference, NotificationTypes.updateNotificationPreference({ wbi_reminders: false })],
    held: [{ wbi_reminders: true }, { wbi_reminders: false }],
    shown: (state) => state.notifications.preferences.data.wbiReminders,
    expected: false,
  },
])('$name stays on the screen although an older answer arrives last', async (given) => {
  jest.useFakeTimers();
  jest.replaceProperty(device, 'platform', 'ios');
  let [held, changed] = given.held;
  playServices(async (line) => {
    if (!line.startsWith('GET')) {
      held = changed;
      return { body: line.startsWith('POST') ? { data: bo } : held };
    }
    const body = held;
    if (body !== changed) await new Promise((resolve) => setTimeout(resolve, 1000));
    return { body };
  });
  const { run, getState } = startSession({ login: { accessToken: 'token' }, patient: { profile: { id: 'm1' } } });
  const reading = run(given.read);
  const [change, action] = given.change;
  await run(change as (action: unknown) => unknown, action);
  await jest.advanceTimersByTimeAsync(1000);
  await reading;
  jest.useRealTimers();
  expect(given.shown(getState())).toEqual(given.expected);
});
