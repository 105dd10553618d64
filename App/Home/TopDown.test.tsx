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

/** The test's browser has no layout, so this plays it: every element with text has a height. */
const measured = new Set<Element>();
let measure = () => {};
Object.assign(globalThis, {
  ResizeObserver: class {
    constructor(tell: (entries: object[]) => void) {
      measure = () => tell(Array.from(measured, (target) => ({ target })));
    }
    observe = (element: Element) => measured.add(element);
    unobserve = (element: Element) => measured.delete(element);
  },
});
Object.defineProperty(HTMLElement.prototype, 'offsetHeight', {
  get(this: HTMLElement) {
    return this.textContent ? 20 : Number.parseFloat(this.style.minHeight) || 0;
  },
});

const settle = () =>
  act(async () => {
    measure();
    jest.advanceTimersByTime(1);
  });

let arrive = (_text: string) => {};

function Second() {
  const [text, setText] = useState<string>();
  useWaitingForData(text === undefined);
  useEffect(() => {
    arrive = setText;
  }, []);
  return text ? <Text>{text}</Text> : null;
}

/** Draws four widgets. `arrive` gives the second one its data. */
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
  document.body.replaceChildren(page);
  await settle();
  return {
    seen: () =>
      Array.from(page.children)
        .filter((place) => !place.hasAttribute('aria-hidden'))
        .map((place) => place.textContent)
        .join(''),
    async arrive(text = '2') {
      await act(async () => arrive(text));
      await settle();
    },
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

test('a widget that is ready within a second keeps its place, and those below wait for it', async () => {
  const { seen, arrive, wait } = await open();
  expect(seen()).toBe('1');
  await wait(900);
  expect(seen()).toBe('1');
  await arrive();
  expect(seen()).toBe('1234');
});

test('an empty widget delays no other, and is added at the bottom if it has something to show later', async () => {
  const { seen, arrive } = await open();
  await arrive('');
  expect(seen()).toBe('134');
  await arrive('2');
  expect(seen()).toBe('1342');
});

test('a late widget is added at the bottom, and moves to its own place when the member comes back', async () => {
  const { seen, arrive, wait, leaveAndReturn } = await open();
  await wait(1000);
  expect(seen()).toBe('134');
  await arrive();
  expect(seen()).toBe('1342');
  await leaveAndReturn();
  expect(seen()).toBe('1234');
});

test('a widget that arrives while the page is hidden is in its place at the next opening', async () => {
  const { seen, arrive, wait, leaveAndReturn } = await open();
  await arrive('');
  await wait(1000);
  await leaveAndReturn();
  // A hidden page is only drawn when it is shown again.
  await arrive('2');
  expect(seen()).toBe('1234');

  await arrive('');
  await wait(1000);
  await arrive('2');
  expect(seen()).toBe('1342');
});
