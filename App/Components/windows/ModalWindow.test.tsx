import { act, type ComponentType } from 'react';
import { Text } from 'react-native';
import { navigate, pop } from '../../Navigation/navigation';
import { drawStack } from '../../Navigation/testStack';
import type { ModalWindowProps } from './ModalWindow.types';

const conversationIn = (Window: ComponentType<ModalWindowProps>) => () => (
  <Window visible>
    <Text>A photo for the nurse</Text>
  </Window>
);
const ofPhones = conversationIn(jest.requireActual('./ModalWindow.tsx').ModalWindow);
const ofBrowsers = conversationIn(jest.requireActual('./ModalWindow.web.tsx').ModalWindow);

const Lock = () => null;

test.each([
  { of: 'an iPhone', conversation: ofPhones, place: 'body', isBackAtOnce: false },
  { of: 'a browser', conversation: ofBrowsers, place: 'dialog[open]', isBackAtOnce: true },
])(
  'the window of $of gives way to the screen that covers its own, such as the app lock, and comes back after it',
  async ({ conversation, place, isBackAtOnce }) => {
    document.body.replaceChildren();
    await drawStack({ conversation, applock: Lock });
    const shown = () => Boolean(document.querySelector(place)?.textContent?.includes('A photo for the nurse'));
    expect(shown()).toBe(true);
    await act(async () => navigate('applock'));
    expect(shown()).toBe(false);
    await act(async () => pop());
    expect(shown()).toBe(isBackAtOnce);
    await act(() => new Promise((resolve) => setTimeout(resolve, 700)));
    expect(shown()).toBe(true);
  },
);
