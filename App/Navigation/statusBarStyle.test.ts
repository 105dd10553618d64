import { systemLook } from '../Platform/systemLook';
import { createStatusBarStyleSetter } from './statusBarStyle';

test('the status bar changes once for a burst, and only when its style differs', () => {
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
  // The tests' system is light, so the default is dark text, which "dark" then leaves alone.
  expect(setBar.mock.calls.flat()).toEqual(['light-content', 'dark-content', 'light-content']);
});
