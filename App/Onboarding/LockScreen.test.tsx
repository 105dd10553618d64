import { act } from 'react';
import { View } from 'react-native';
import { showScreen } from '../Store/testingScreens';
import { LockScreen } from './LockScreen';

afterEach(() => jest.useRealTimers());

test('asks once to unlock the app, after two seconds', async () => {
  jest.useFakeTimers();
  const { actions } = await showScreen(<LockScreen />);
  const pass = (milliseconds: number) => act(async () => jest.advanceTimersByTime(milliseconds));
  await pass(1999);
  expect(actions).toEqual([]);
  await pass(1);
  await pass(60_000);
  expect(actions).toEqual([{ type: 'TRIGGER_APP_LOCK' }]);
});

test('asks nothing if it closes before that', async () => {
  jest.useFakeTimers();
  const { actions } = await showScreen(<LockScreen />);
  await act(async () => jest.advanceTimersByTime(1999));
  await showScreen(<View />);
  await act(async () => jest.advanceTimersByTime(60_000));
  expect(actions).toEqual([]);
});
