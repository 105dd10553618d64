import { act, useState } from 'react';
import { Pressable } from 'react-native';
import { showScreen } from '../../Store/testingScreens';
import { useRefreshControlHandlers } from './useRefreshControlHandlers';

let endLoad = () => {};

function List() {
  const [isLoading, setIsLoading] = useState(false);
  endLoad = () => setIsLoading(false);
  const { refreshing, onRefresh } = useRefreshControlHandlers(isLoading, () => setIsLoading(true));
  return <Pressable role="button" onPress={onRefresh} aria-busy={refreshing} />;
}

test.each([
  ['at once', 100, 700],
  ['late', 2000, 2000],
])(
  'a list that is pulled and answered %s turns its spinner until the load has ended, and never only flashes',
  async (_, answer, end) => {
    jest.useFakeTimers({ doNotFake: ['nextTick', 'queueMicrotask', 'setImmediate'] });
    const { press, find } = await showScreen(<List />);
    const isTurning = () => find('[role=button]').getAttribute('aria-busy') === 'true';
    const pass = (milliseconds: number) => act(() => jest.advanceTimersByTimeAsync(milliseconds));
    await press('[role=button]');
    await pass(answer);
    await act(async () => endLoad());
    expect(isTurning()).toBe(true);
    await pass(end - answer + 1);
    expect(isTurning()).toBe(false);
    jest.useRealTimers();
  },
);
