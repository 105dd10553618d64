import { systemLook } from '../Platform/systemLook';
import { createStatusBarStyleSetter } from './statusBarStyle';

test('several quick changes update the status bar once, and only if its style differs', () => {
  jest.useFakeTimers();
  const setBar = jest.spyOn(systemLook, 'setStatusBarStyle').mockImplementation();
  const setStyle = createStatusBarStyleSetter();
  const bursts: (string | undefined)[][] = [
    ['light', 'auto', 'light'],
    ['light'],
    [undefined],
    ['dark'],
    ['dark', 'light'],
  ];
  for (const burst of bursts) {
    const changes = setBar.mock.calls.length;
    for (const style of burst) setStyle(style);
    jest.advanceTimersByTime(99);
    expect(setBar).toHaveBeenCalledTimes(changes);
    jest.advanceTimersByTime(1);
  }
  // The default is dark text, because tests run in light mode. So "dark" changes nothing.
  expect(setBar.mock.calls.flat()).toEqual(['light-content', 'dark-content', 'light-content']);
});
