import type { Reminder } from '../../Platform/localNotifications.types';
import type { HabitNotificationConfiguration } from '../state/records';
import { ensureParityWithConfigs } from './localNotifications';

declare const setTimeZone: (timeZone: string) => void;

test.each([
  ['on an ordinary day', '2030-03-07T12:00', '2030-03-08T02:30'],
  ['on the day before clocks go forward', '2030-03-09T12:00', '2030-03-11T02:30'],
  ['in that night', '2030-03-10T01:00', '2030-03-11T02:30'],
])('a reminder for 2:30 that is set %s begins when this time exists', async (_, now, first) => {
  setTimeZone('America/Toronto');
  jest.useFakeTimers({ now: new Date(now) });
  const schedule = jest.fn(async (_reminder: Reminder) => {});
  const habit = { identifier: 'water', title: 'Water' };
  const configuration = { habit, type: 'do_habit', enabled: true, reminder_time: '02:30:00' };
  await ensureParityWithConfigs({ schedule, listScheduled: async () => [] } as never, [
    configuration as unknown as HabitNotificationConfiguration,
  ]);
  expect(schedule.mock.calls.map(([{ date }]) => date)).toEqual([new Date(first)]);
  jest.useRealTimers();
});
