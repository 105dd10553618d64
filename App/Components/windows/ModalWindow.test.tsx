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

test.each<[string, ComponentType, string]>([
  ['a phone', ofPhones, 'body'],
  ['a browser', ofBrowsers, 'dialog[open]'],
])(
  'the window of %s gives way to the screen that covers its own, such as the app lock',
  async (_, conversation, place) => {
    document.body.replaceChildren();
    await drawStack({ conversation, applock: Lock });
    const shown = () => Boolean(document.querySelector(place)?.textContent?.includes('A photo for the nurse'));
    expect(shown()).toBe(true);
    await act(async () => navigate('applock'));
    expect(shown()).toBe(false);
    await act(async () => pop());
    expect(shown()).toBe(true);
  },
);
