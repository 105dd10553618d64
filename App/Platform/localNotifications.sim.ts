import { clock } from './clock';
import type { LocalNotifications } from './localNotifications.types';
import { nextOccurrence } from './nextOccurrence';
import { randomId } from './randomId';
import { type KeptReminder, simulatedPhone } from './simulatedPhone';

const reminders = () => simulatedPhone.settings.reminders;
const nextTime = ({ date, repeat }: KeptReminder) => nextOccurrence(date, repeat);

let alarm: ReturnType<typeof setTimeout> | undefined;

function setAlarm() {
  clearTimeout(alarm);
  if (reminders().length === 0) return;
  const time = Math.min(...reminders().map((reminder) => nextTime(reminder).getTime()));
  const due = reminders().filter((reminder) => nextTime(reminder).getTime() === time);
  alarm = setTimeout(() => {
    for (const { title, message, data } of due) simulatedPhone.showBanner({ title, message, data });
    setAlarm();
  }, time - clock.now());
}

function keep(list: KeptReminder[]) {
  simulatedPhone.setReminders(list);
  setAlarm();
}

setAlarm();

export const localNotifications: LocalNotifications = {
  schedule: async (reminder) => keep([...reminders(), { ...reminder, id: randomId() }]),
  listScheduled: async () =>
    reminders().map((reminder) => ({
      id: reminder.id,
      date: nextTime(reminder),
      title: reminder.title,
      message: reminder.message,
      repeatInterval: reminder.repeat,
      data: reminder.data,
    })),
  cancel: async (id) => keep(reminders().filter((reminder) => reminder.id !== id)),
  cancelAll: async () => keep([]),
};
