/** @jest-environment-options {"customExportConditions": ["node"]} */
import { AppSessionTypes } from '../App/Core/state/appSession';
import { today } from '../App/Core/today';
import { HabitTypes } from '../App/Habits/state/actions';
import { localNotifications } from '../App/Platform/localNotifications';
import { simulatedPhone } from '../App/Platform/simulatedPhone';
import { LoginTypes, selectAccessToken } from '../App/Session/state/login';
import { type RunningSandbox, startSandbox } from './server';
import { dice, travel } from './stormyNetwork';
import { startApp } from './testingApp';
import { habitOf, type ReminderTimes } from './world/habits';

declare const setTimeZone: (timeZone: string) => void;

// The session always works in this test, so a return to the app only informs the features.
jest.mock('../App/Session/routines/presence', () => {
  const actual = jest.requireActual('../App/Session/routines/presence');
  const { runMemberWork } = jest.requireActual('../App/Session/memberWork');
  const { select } = jest.requireActual('../App/Store/effects');
  const { selectAccessToken: tokenOf } = jest.requireActual('../App/Session/state/login');
  return {
    ...actual,
    *gotoForeground() {
      if (yield* select(tokenOf)) yield* runMemberWork('returned');
      else yield* actual.clearReminders();
    },
    *setIsConnected() {},
  };
});

let server: RunningSandbox;
const home = process.env.TZ;
beforeAll(async () => {
  server = await startSandbox();
});
afterAll(() => {
  setTimeZone(home ?? 'UTC');
  return server.close();
});

const HABITS = ['water', 'lunch-walk', 'four-breaths'];
const MEMBERS = ['7001', '7010'];
const TIMES = ['07:30:00', '02:30:00', '12:00:00', '23:59:00'];
const DAYS = [null, [1, 2, 3, 4, 5, 6, 7], [1, 3, 5], [7], []];
const ZONES = ['America/Montreal', 'Europe/Paris', 'Pacific/Auckland', 'America/St_Johns'];

const realPhone = { ...localNotifications };

/** The phone's reminders as strings, with weekday and local time. */
const phoneRings = () =>
  simulatedPhone.settings.reminders
    .map(({ data, repeat, firstTime: [year, month, day, hours, minutes] }) => {
      const weekday = repeat === 'day' ? 'daily' : new Date(year, month, day).getDay() || 7;
      const time = [hours, minutes].map((part) => String(part).padStart(2, '0')).join(':');
      return `${data.habitId} ${data.type} ${weekday} ${time}`;
    })
    .sort();

const serviceWants = (habitId: string, [type, times]: [string, ReminderTimes]) => {
  if (!times.enabled) return [];
  const isDaily = !times.week_days || times.week_days.length === 7;
  const days = isDaily ? ['daily'] : (times.week_days ?? []);
  return days.map((day) => `${habitId} ${type} ${day} ${times.reminder_time?.slice(0, 5)}`);
};

const seeds: readonly number[] = process.env.REMINDER_SEEDS?.split(',').map(Number) ?? [1, 2, 3];

test.each(seeds.map((seed) => [seed] as const))(
  'in any order of events, the phone ends up with the service’s reminders (seed %i)',
  async (seed: number) => {
    // In Montreal, the clocks change in the night to the 10th.
    jest.useFakeTimers({ now: Date.UTC(2030, 2, 7, 12), doNotFake: ['nextTick', 'setImmediate', 'queueMicrotask'] });
    jest.spyOn(console, 'error').mockImplementation();
    server.sandbox.reset();
    const { world } = server.sandbox;
    const { next, pick, upTo } = dice(seed);
    const network = travel(server, 'u-member-7001', dice(seed + 1000));

    let isPhoneMoody = false;
    for (const name of ['schedule', 'cancel', 'cancelAll', 'listScheduled'] as const) {
      const really = realPhone[name] as (...args: unknown[]) => Promise<unknown>;
      jest.spyOn(localNotifications, name).mockImplementation((async (...args: unknown[]) => {
        await new Promise((done) => setTimeout(done, isPhoneMoody ? upTo(500) : 0));
        if (isPhoneMoody && next() < 0.15) throw new Error('The phone has refused');
        return really(...args);
      }) as never);
    }

    const { dispatch, getState, beginSession, renewSession } = startApp(world);
    let member = MEMBERS[0] ?? '';
    const isSignedIn = () => selectAccessToken(getState()) !== null;
    const habit = (id: string) => habitOf(world.habits, member, id);
    const chosen = (): ReminderTimes => ({ enabled: next() < 0.7, reminder_time: pick(TIMES), week_days: pick(DAYS) });

    function signInAs(id: string) {
      if (isSignedIn()) return;
      member = id;
      beginSession(id);
    }
    function save() {
      const { enabled, reminder_time: reminderTime, week_days } = chosen();
      const weekDays = week_days ?? [1, 2, 3, 4, 5, 6, 7];
      dispatch(
        HabitTypes.updateNotificationConfiguration(pick(HABITS), 'do_habit', { enabled, reminderTime, weekDays }),
      );
    }
    function comeBack() {
      if (isSignedIn()) renewSession(member);
      dispatch(AppSessionTypes.setAppForegrounded());
    }
    const happenings: (() => void)[] = [
      save,
      save,
      () => dispatch(HabitTypes.removeHabit(pick(HABITS), today())),
      () => dispatch(HabitTypes.startHabit(pick(HABITS), false)),
      // The member changes a reminder on another phone.
      () => Object.assign(habit(pick(HABITS)).reminders, { [pick(['do_habit', 'get_prepared'])]: chosen() }),
      () => dispatch(LoginTypes.logout()),
      () => signInAs(pick(MEMBERS)),
      () => signInAs(pick(MEMBERS)),
      () => {
        setTimeZone(pick(ZONES));
        dispatch(HabitTypes.ensureNotificationParity());
      },
      () => void jest.setSystemTime(Date.now() + (upTo(72) - 24) * 3_600_000),
      comeBack,
    ];
    const wanted = () =>
      isSignedIn()
        ? HABITS.flatMap((id) => Object.entries(habit(id).reminders).flatMap((one) => serviceWants(id, one))).sort()
        : [];

    signInAs(member);
    for (let round = 0; round < 6; round += 1) {
      isPhoneMoody = true;
      network.isStormy = true;
      for (let count = 0; count < 12; count += 1) {
        pick(happenings)();
        await network.pass(upTo(2000));
      }
      isPhoneMoody = false;
      network.isStormy = false;
      await network.pass(30_000);
      comeBack();
      await network.pass(20_000);
      expect(phoneRings()).toEqual(wanted());
    }
    dispatch(LoginTypes.logout());
    await network.pass(2000);
    expect(phoneRings()).toEqual([]);
    jest.useRealTimers();
  },
  60_000,
);
