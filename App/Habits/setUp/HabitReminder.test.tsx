import { showScreen, testId } from '../../Store/testingScreens';
import { HabitTypes } from '../state/actions';
import type { Habit, HabitNotificationConfiguration } from '../state/records';
import type { SubViewProps } from './HabitActionModal';
import { HabitReminder } from './HabitReminder';

const habit: Habit = { identifier: 'water', title: { en: 'Water' } };
const given = { habit, processing: false } as SubViewProps;
const reminder = (more: Partial<HabitNotificationConfiguration>): HabitNotificationConfiguration => ({
  habit,
  type: 'do_habit',
  enabled: false,
  ...more,
});
const SAVE = testId('BASE_SAVE_BTN');
const day = (position: number) => `${testId('daySelecor')}:nth-child(${position})`;

async function show(held: HabitNotificationConfiguration) {
  const screen = await showScreen(<HabitReminder {...given} />);
  await screen.dispatch(HabitTypes.getNotificationConfigurationsSuccess('water', [held]));
  const isOn = () => (screen.find(`${testId('enableToggle')} input`) as HTMLInputElement).checked;
  return { ...screen, isOn };
}

test('choosing a day switches the reminder on, which needs a time; switched off again, it stays off', async () => {
  const { press, isOn, isDisabled, type, find, actions } = await show(reminder({}));
  await press(day(2));
  expect([isOn(), isDisabled(SAVE)]).toEqual([true, true]);
  await press(testId('timePicker'));
  const field = Array.from(document.querySelectorAll('input')).indexOf(find('input[type="time"]') as HTMLInputElement);
  await type('07:30', field);
  expect(isDisabled(SAVE)).toBe(false);
  await press(`${testId('enableToggle')} input`);
  await press(day(3));
  expect([isOn(), isDisabled(SAVE)]).toEqual([false, true]);

  await press(`${testId('enableToggle')} input`);
  await press(SAVE);
  const values = { enabled: true, weekDays: [1, 4, 5, 6, 7], reminderTime: '07:30:00' };
  expect(actions.at(-1)).toEqual(HabitTypes.updateNotificationConfiguration('water', 'do_habit', values));
});

test('nothing can be saved when a change was undone, or when no day is chosen', async () => {
  const { press, isDisabled } = await show(reminder({ enabled: true, reminder_time: '07:30:00', week_days: [1] }));
  await press(day(2));
  expect(isDisabled(SAVE)).toBe(false);
  await press(day(2));
  expect(isDisabled(SAVE)).toBe(true);
  await press(day(1));
  expect(isDisabled(SAVE)).toBe(true);
});
