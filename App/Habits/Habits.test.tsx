import { act, useState } from 'react';
import { DrawnWhileVisible } from '../Navigation/DrawnWhileVisible';
import { LoginTypes } from '../Session/state/login';
import { showScreen, testId } from '../Store/testingScreens';
import { Habits } from './Habits';
import { HabitTypes } from './state/actions';
import type { Habit } from './state/records';

const habit = (identifier: string, percentage: number) =>
  ({ identifier, title: { en: identifier }, cadence: 'daily', status: { percentage } }) as unknown as Habit;

const member = { login: { accessToken: 'token' } };

test('habits can be marked one right after the other, and a double click marks only one', async () => {
  jest.useFakeTimers({ doNotFake: ['nextTick', 'queueMicrotask', 'setImmediate'] });
  const { dispatch, press, find, actions } = await showScreen(<Habits />, member);
  const marks = [HabitTypes.doneHabit.type, HabitTypes.undoneHabit.type] as string[];
  const marked = () => actions.filter(({ type }) => marks.includes(type)).map(({ id }) => id);
  const asked = () => actions.filter(({ type }) => type === HabitTypes.getDailyProgressList.type).length;
  const save = async (...list: Habit[]) => {
    await dispatch(HabitTypes.getHabitListSuccess(list, {}));
    await dispatch(HabitTypes.doneHabitSuccess());
  };
  const isFirst = (row: Element) => find(testId('habit')) === row;
  const wait = (milliseconds: number) => act(() => jest.advanceTimersByTimeAsync(milliseconds));
  await dispatch(HabitTypes.getHabitListSuccess([habit('a', 0), habit('b', 0), habit('c', 0)], {}));
  const before = asked();

  await press(testId('habitCta'));
  await save(habit('b', 0), habit('c', 0), habit('a', 100));
  expect(asked() - before).toBe(1);
  // The service was quicker than the second click, which would take the mark back.
  await press(testId('habitCtaDone'));
  expect(marked()).toEqual(['a']);
  await press(testId('habitCta'));
  await save(habit('c', 0), habit('b', 100), habit('a', 100));
  expect(marked()).toEqual(['a', 'b']);

  // The member thinks about the next habit.
  const first = find(testId('habit'));
  await wait(9000);
  expect(isFirst(first)).toBe(true);
  // The rows have just changed places, and the member still aims at the first one.
  await wait(1000);
  await press(testId('habitCta'));
  expect(marked()).toEqual(['a', 'b']);
  await wait(350);
  await press(testId('habitCta'));
  expect(marked()).toEqual(['a', 'b', 'c']);

  // The page would have to scroll after a row that moves away with the keyboard focus.
  await save(habit('a', 100), habit('b', 100), habit('c', 100));
  const row = find(testId('habit'));
  // A sheet that closes returns the focus to its button in the row.
  await press(testId('openProgressModal'));
  await wait(10_000);
  expect(isFirst(row)).toBe(true);
  await press(testId('closeHabitProgressModal'));
  const button = find(`${testId('habit')} [tabindex="0"]`);
  button.focus();
  await wait(10_000);
  expect(isFirst(row)).toBe(true);
  button.blur();
  await wait(10_000);
  expect(isFirst(row)).toBe(false);
  jest.useRealTimers();
});

let openAnotherTab = () => {};
function TodayTab() {
  const [isVisible, setIsVisible] = useState(true);
  openAnotherTab = () => setIsVisible(false);
  return (
    <DrawnWhileVisible isVisible={isVisible}>
      <Habits />
    </DrawnWhileVisible>
  );
}

test('marks that still wait are sent while the member is on another tab, but not after signing out', async () => {
  const { dispatch, press, actions, store } = await showScreen(<TodayTab />, member);
  const marked = () => actions.filter(({ type }) => type === HabitTypes.doneHabit.type).map(({ id }) => id);
  await dispatch(HabitTypes.getHabitListSuccess([habit('a', 0), habit('b', 0), habit('c', 0)], {}));
  // Browsers ask before they close the page if somebody prevents this event.
  const isAsked = () => !window.dispatchEvent(new Event('beforeunload', { cancelable: true }));
  await press(testId('habitCta'), 0);
  expect(isAsked()).toBe(false);
  for (const index of [1, 2]) await press(testId('habitCta'), index);
  expect([marked(), isAsked()]).toEqual([['a'], true]);
  await act(async () => openAnotherTab());
  // The tab stops being rendered a moment later.
  await act(() => new Promise((resolve) => setTimeout(resolve, 50)));
  await dispatch(HabitTypes.doneHabitSuccess());
  expect(marked()).toEqual(['a', 'b']);
  await dispatch(LoginTypes.sessionEnded());
  expect([marked(), isAsked()]).toEqual([['a', 'b'], false]);
  expect(store.getState().habits.doneHabit.loading).toBe(false);
});
