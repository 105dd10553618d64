import { act } from 'react';
import { navigate } from '../Navigation/navigation';
import { LoginTypes } from '../Session/state/login';
import { showScreen, testId } from '../Store/testingScreens';
import { HabitDrawer } from './HabitsComponents';
import type { HabitTopic } from './state/records';

jest.mock('../Navigation/navigation', () => ({
  ...jest.requireActual('../Navigation/navigation'),
  navigate: jest.fn(),
}));

const topics: HabitTopic[] = [
  { identifier: 't1', title: { en: 'Pauses' }, habits: [] },
  {
    identifier: 't2',
    title: { en: 'Evenings' },
    habits: [{ identifier: 'h1', title: { en: 'Read a page' }, state: 'pending' }],
  },
];

test.each([
  ['opens the page of the habit', false, [['habitDetailScreen', { id: 'h1' }]]],
  ['opens nothing if the member has signed out', true, []],
])('choosing a habit in the drawer %s', async (_, signsOut, opened) => {
  jest.useFakeTimers();
  jest.mocked(navigate).mockClear();
  const onClose = jest.fn();
  const drawer = <HabitDrawer isVisible onClose={onClose} title="Sleep" habitTopics={topics} refresh={() => {}} />;
  const { press, dispatch } = await showScreen(drawer, { login: { accessToken: 'token' } });
  await press(testId('habitTopic'), 1);
  expect(document.body.textContent).toContain('Read a page');
  await press(testId('habitTopic'));
  expect(onClose).toHaveBeenCalledTimes(1);
  if (signsOut) await dispatch(LoginTypes.sessionEnded());
  await act(() => jest.advanceTimersByTimeAsync(500));
  expect(jest.mocked(navigate).mock.calls).toEqual(opened);
  jest.useRealTimers();
});
