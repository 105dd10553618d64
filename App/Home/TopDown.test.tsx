import { NavigationContext } from '@react-navigation/native';
import { act, useEffect, useState } from 'react';
import { createRoot } from 'react-dom/client';
import { Text } from 'react-native';
import { TopDown } from './TopDown';
import { useWaitingForData } from './useWaitingForData';

beforeEach(() => {
  Object.assign(globalThis, { IS_REACT_ACT_ENVIRONMENT: true });
  jest.useFakeTimers();
});
afterEach(() => void jest.useRealTimers());

let arrive = () => {};

function Second() {
  const [isWaiting, setIsWaiting] = useState(true);
  useWaitingForData(isWaiting);
  useEffect(() => {
    arrive = () => setIsWaiting(false);
  }, []);
  return isWaiting ? null : <Text>2</Text>;
}

/** Draws four widgets. The second gets its data when it is told to. */
async function open() {
  const widgets = [<Text key="a">1</Text>, <Second key="b" />, <Text key="c">3</Text>, <Text key="d">4</Text>];

  let isFocused = true;
  const listeners: (() => void)[] = [];
  const navigation = { isFocused: () => isFocused, addListener: (_: string, tell: () => void) => listeners.push(tell) };
  const page = document.createElement('div');
  await act(async () =>
    createRoot(page).render(
      <NavigationContext value={navigation as never}>
        <TopDown widgets={widgets} />
      </NavigationContext>,
    ),
  );
  return {
    seen: () =>
      Array.from(page.children)
        .filter((place) => !place.hasAttribute('aria-hidden'))
        .map((place) => place.textContent)
        .join(''),
    arrive: () => act(async () => arrive()),
    wait: (milliseconds: number) => act(async () => void jest.advanceTimersByTime(milliseconds)),
    async leaveAndReturn() {
      for (const next of [false, true]) {
        isFocused = next;
        await act(async () => {
          for (const tell of listeners) tell();
        });
      }
    },
  };
}

test('a widget that comes within a second stands in its place, and those below it wait', async () => {
  const { seen, arrive, wait } = await open();
  expect(seen()).toBe('1');
  await wait(900);
  expect(seen()).toBe('1');
  await arrive();
  expect(seen()).toBe('1234');
});

test('one that comes later joins below, and has its place when the member comes back', async () => {
  const { seen, arrive, wait, leaveAndReturn } = await open();
  await wait(1000);
  expect(seen()).toBe('134');
  await arrive();
  expect(seen()).toBe('1342');
  await leaveAndReturn();
  expect(seen()).toBe('1234');
});
