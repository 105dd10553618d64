import { createReducer } from '@reduxjs/toolkit';
import { deepMerge } from '../../Core/deepMerge';
import type { NotificationPreferences, WirePreferences } from '../../Services/notificationPreferencesApi';
import { actionFamily } from '../../Store/actionFamily';

/** The kinds of notification that the member wants. They are kept until the next member's are read. */
export type NotificationsState = { preferences: { loading: boolean; data: Partial<NotificationPreferences> } };

export const INITIAL_STATE: NotificationsState = { preferences: { loading: false, data: {} } };

export const NotificationTypes = actionFamily({
  getNotificationPreferences: () => ({}),
  /** Takes the service's own keys, and only the changed ones. */
  updateNotificationPreference: (data: WirePreferences) => ({ data }),
  getNotificationPreferencesSuccess: (data: Partial<NotificationPreferences>) => ({ data }),
  getNotificationPreferencesFailure: (error?: unknown) => ({ error }),
  triggerNotificationPermissionModal: () => ({}),
});

const loading = ({ preferences }: NotificationsState): NotificationsState => ({
  preferences: { ...preferences, loading: true },
});

export const notificationsReducer = createReducer(INITIAL_STATE, (on) =>
  on
    .addCase(NotificationTypes.getNotificationPreferences, loading)
    .addCase(NotificationTypes.updateNotificationPreference, loading)
    .addCase(NotificationTypes.getNotificationPreferencesSuccess, ({ preferences }, { data }) => ({
      preferences: { loading: false, data: deepMerge(preferences.data, data) },
    }))
    .addCase(NotificationTypes.getNotificationPreferencesFailure, ({ preferences }) => ({
      preferences: { ...preferences, loading: false },
    })),
);
