import { createEventInCalendarAsync, requestCalendarPermissionsAsync } from 'expo-calendar/legacy';
import { Platform } from 'react-native';
import type { Calendar } from './calendar.types';

/** From this version on, iOS shows its screen for new events without a permission. */
const ASKS_NO_MORE = 17;

const HALF_A_DAY = 12 * 60 * 60 * 1000;

export const calendar: Calendar = {
  async addEvent({ startDate, endDate, allDay, ...event }) {
    if (Platform.OS === 'ios' && Number.parseInt(Platform.Version, 10) < ASKS_NO_MORE) {
      await requestCalendarPermissionsAsync();
    }
    // For whole days only the dates count. Noon in UTC is on the same date in the member's time zone.
    const inward = allDay ? HALF_A_DAY : 0;
    await createEventInCalendarAsync({
      ...event,
      allDay,
      startDate: new Date(Date.parse(startDate) + inward),
      endDate: new Date(Date.parse(endDate) - inward),
    });
  },
  openFile: async () => {
    throw new Error('Phones can add events, but not open calendar files');
  },
};
