import { createEventInCalendarAsync } from 'expo-calendar/legacy';
import type { Calendar } from './calendar.types';

const HALF_A_DAY = 12 * 60 * 60 * 1000;

export const calendar: Calendar = {
  async addEvent({ startDate, endDate, allDay, ...event }) {
    // Of whole days only the dates count, and noon has the same date here as in UTC.
    const inward = allDay ? HALF_A_DAY : 0;
    await createEventInCalendarAsync({
      ...event,
      allDay,
      startDate: new Date(Date.parse(startDate) + inward),
      endDate: new Date(Date.parse(endDate) - inward),
    });
  },
  openFile: async () => {
    throw new Error('Phones take events, not files');
  },
};
