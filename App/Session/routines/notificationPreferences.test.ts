import { getCurrentRouteName, navigate } from '../../Navigation/navigation';
import { device } from '../../Platform/device';
import { permissions } from '../../Platform/permissions';
import { playServices, startSession } from '../../Store/testing';
import { LoginTypes } from '../state/login';
import { NotificationTypes } from '../state/notifications';
import {
  fetchNotificationPreferences,
  triggerNotificationPermissionModal,
  updateNotificationPreference,
} from './notificationPreferences';

jest.mock('../../Navigation/navigation', () => ({ getCurrentRouteName: jest.fn(), navigate: jest.fn() }));

const held = { habitReminders: true, wbiReminders: true };
const known = { login: { accessToken: 'token' }, notifications: { preferences: { data: held } } };
const change = NotificationTypes.updateNotificationPreference({ habit_reminders: false });
const PUT = expect.stringMatching(/^PUT .*\/preferences\/put$/);
const GET = expect.stringMatching(/^GET .*\/preferences\/get$/);

test.each([
  { name: 'is followed by a reading of all', sent: [PUT, GET], data: { habitReminders: false, brandNewContent: true } },
  { name: 'ends by itself in a browser', platform: 'web', sent: [PUT], data: { ...held, habitReminders: false } },
  {
    name: 'is read again even after an error, because it may have been made',
    refused: 'PUT',
    sent: [PUT, GET],
    data: { habitReminders: false, brandNewContent: true },
  },
  { name: 'shows what was held when the reading fails', refused: 'GET', sent: [PUT, GET], data: held },
])('a changed preference $name', async ({ platform = 'ios', refused = 'none', sent, data }) => {
  jest.replaceProperty(device, 'platform', platform as 'ios' | 'web');
  const answer = { body: { habit_reminders: false, brand_new_content: true } };
  const requests = playServices((line) => (line.startsWith(refused) ? { status: 500 } : answer));
  const { run, dispatch, getState } = startSession(known);
  dispatch(change);
  expect(getState().notifications.preferences.loading).toBe(true);
  await run(updateNotificationPreference, change);
  expect(requests.map(({ line }) => line)).toEqual(sent);
  expect(requests[0]?.body).toEqual({ habit_reminders: false });
  expect(getState().notifications.preferences).toEqual({ loading: false, data });
});

test("the choices are kept after the session, until the next member's are read", async () => {
  jest.replaceProperty(device, 'platform', 'ios');
  playServices(() => ({ body: { habit_reminders: false, wbi_reminders: false } }));
  const { run, dispatch, getState } = startSession(known);
  dispatch(LoginTypes.sessionEnded());
  expect(getState().notifications.preferences.data).toEqual(held);
  await run(fetchNotificationPreferences);
  expect(getState().notifications.preferences.data).toMatchObject({ habitReminders: false, wbiReminders: false });
});

test.each([
  { status: 'denied', opens: 1 },
  { status: 'blocked', opens: 1 },
  { status: 'blocked', route: 'applock', opens: 0 },
  { status: 'granted', opens: 0 },
  { status: 'limited', opens: 0 },
  { status: 'denied', isEmulator: true, opens: 0 },
  { status: 'denied', platform: 'web', opens: 0 },
] as const)('notifications: %p', async ({ status, opens, ...given }) => {
  const { route, isEmulator, platform } = {
    route: 'conversation',
    isEmulator: false,
    platform: 'ios',
    ...given,
  } as const;
  jest.mocked(navigate).mockClear();
  jest.mocked(getCurrentRouteName).mockReturnValue(route);
  jest.replaceProperty(device, 'platform', platform);
  jest.spyOn(permissions, 'isEmulator').mockReturnValue(isEmulator);
  jest.spyOn(permissions, 'notificationStatus').mockResolvedValue(status);
  await startSession().run(triggerNotificationPermissionModal);
  expect(navigate).toHaveBeenCalledTimes(opens);
});
