import { act } from 'react';
import { showScreen, testId } from '../Store/testingScreens';
import { Habits } from './Habits';
import { HabitTypes } from './state/actions';
import type { Habit } from './state/records';

const habit = (identifier: string, percentage: number) =>
  ({ identifier, title: { en: identifier }, cadence: 'daily', status: { percentage } }) as unknown as Habit;

test('a double click marks one habit, although the next one comes to lie under the pointer', async () => {
  jest.useFakeTimers({ doNotFake: ['nextTick', 'queueMicrotask', 'setImmediate'] });
  const { dispatch, press, actions } = await showScreen(<Habits />);
  const marked = () => actions.filter(({ type }) => type === HabitTypes.doneHabit.type).map(({ id }) => id);
  const asked = () => actions.filter(({ type }) => type === HabitTypes.getDailyProgressList.type).length;
  await dispatch(HabitTypes.getHabitListSuccess([habit('a', 0), habit('b', 0)], {}));
  const before = asked();

  await press(testId('habitCta'));
  await dispatch(HabitTypes.getHabitListSuccess([habit('b', 0), habit('a', 100)], {}));
  await dispatch(HabitTypes.doneHabitSuccess());
  expect(asked() - before).toBe(1);
  await press(testId('habitCta'));
  expect(marked()).toEqual(['a']);

  await act(() => jest.advanceTimersByTimeAsync(500));
  await press(testId('habitCta'));
  expect(marked()).toEqual(['a', 'b']);
  jest.useRealTimers();
});
