import { removeEmpty } from '../../Core/removeEmpty';
import { getCurrentRouteName, navigate } from '../../Navigation/navigation';
import { device } from '../../Platform/device';
import { NotificationPreferencesClient, normalizePreferences } from '../../Services/notificationPreferencesApi';
import { call, put, type Routine, race, select, take } from '../../Store/effects';
import { checkPostNotificationsState } from '../devicePermissions';
import { selectLoginState } from '../state/login';
import { NotificationTypes } from '../state/notifications';

/** Reads which notifications the member wants. Browsers show none, so this does nothing there. */
export function* fetchNotificationPreferences(): Routine {
  if (device.platform === 'web') return;
  yield* put(NotificationTypes.getNotificationPreferences());
  try {
    const api = NotificationPreferencesClient.create(yield* select(selectLoginState));
    // Each change is followed by a reading of its own. An older answer would undo the change on the screen.
    const { answer } = yield* race({
      answer: call(api.getPreferences),
      next: take(NotificationTypes.getNotificationPreferences.type),
    });
    if (answer) yield* put(NotificationTypes.getNotificationPreferencesSuccess(answer));
  } catch (error) {
    yield* put(NotificationTypes.getNotificationPreferencesFailure(error));
  }
}

export function* updateNotificationPreference({
  data,
}: ReturnType<typeof NotificationTypes.updateNotificationPreference>): Routine {
  yield* put(NotificationTypes.getNotificationPreferences());
  try {
    const api = NotificationPreferencesClient.create(yield* select(selectLoginState));
    yield* call(api.updatePreferences, data);
    if (device.platform === 'web') {
      // In this case the preferences aren't read again, so this ends the loading.
      yield* put(NotificationTypes.getNotificationPreferencesSuccess(removeEmpty(normalizePreferences(data))));
    }
  } catch (error) {
    yield* put(NotificationTypes.getNotificationPreferencesFailure(error));
  }
  yield* fetchNotificationPreferences();
}

/** Explains to members who have switched off notifications what they miss. */
export function* triggerNotificationPermissionModal(): Routine {
  if (device.platform === 'web') return;
  const status = yield* call(checkPostNotificationsState);
  // If this opened above the app lock, unlocking would close it instead of the lock.
  if ((status !== 'denied' && status !== 'blocked') || getCurrentRouteName() === 'applock') return;
  navigate('pushNotificationPermissionModal');
}
