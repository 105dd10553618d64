import type { LocalNotifications } from './localNotifications.types';
import { nextOccurrence, wallTimeOf } from './nextOccurrence';
import { randomId } from './randomId';
import { simulatedPhone } from './simulatedPhone';

const reminders = () => simulatedPhone.settings.reminders;

/** The page around the simulated phone shows the notifications, even while the app is closed. */
export const localNotifications: LocalNotifications = {
  schedule: async ({ date, ...reminder }) =>
    simulatedPhone.setReminders([...reminders(), { ...reminder, id: randomId(), firstTime: wallTimeOf(date) }]),
  listScheduled: async () =>
    reminders().map(({ id, firstTime, repeat, title, message, data }) => ({
      id,
      date: nextOccurrence(firstTime, repeat),
      title,
      message,
      repeatInterval: repeat,
      data,
    })),
  cancel: async (id) => simulatedPhone.setReminders(reminders().filter((reminder) => reminder.id !== id)),
  cancelAll: async () => simulatedPhone.setReminders([]),
};
