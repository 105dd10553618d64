import { createHttpClient, type HttpResponse } from '@tessarin/http';
import { flag, record, type Shaped } from '@tessarin/shape';
import { AppConfig } from '../Config/AppConfig';
import { type Login, memberHeaders } from './memberHeaders';
import type { JsonApiError } from './memberRecords';

/** The kinds of notification by the service's names, and whether the member wants each. */
const wirePreferences = record(
  {},
  {
    brand_new_content: flag,
    challenge_updates: flag,
    habit_reminders: flag,
    important_announcements: flag,
    wbi_reminders: flag,
  },
);
export type WirePreferences = Shaped<typeof wirePreferences>;

export const normalizePreferences = (preferences: WirePreferences = {}) => ({
  brandNewContent: preferences.brand_new_content,
  challengeUpdates: preferences.challenge_updates,
  habitReminders: preferences.habit_reminders,
  importantAnnouncements: preferences.important_announcements,
  wbiReminders: preferences.wbi_reminders,
});

export type NotificationPreferences = ReturnType<typeof normalizePreferences>;

function bodyOf<Body>({ ok, status, data }: HttpResponse<Body & { errors?: JsonApiError[] }>) {
  if (!ok) throw data?.errors?.[0] ?? { status, detail: 'Something went wrong with Rallio' };
  return data;
}

/** Which notifications the member wants. */
export const NotificationPreferencesClient = {
  create: (login: Login, baseURL = AppConfig.RALLIO_DOMAIN) => {
    const headers = { 'Cache-Control': 'no-cache', ...memberHeaders(login.accessToken) };
    const api = createHttpClient({ baseURL, headers, timeout: 20000 });

    return {
      getPreferences: async () =>
        normalizePreferences(wirePreferences(bodyOf(await api.get<object>('/preferences/get')))),

      updatePreferences: async (changes: WirePreferences) => {
        bodyOf(await api.put<object>('/preferences/put', changes));
        return true;
      },
    };
  },
};
