import { act } from 'react';
import { Text } from 'react-native';
import { navigate, pop } from '../../Navigation/navigation';
import { drawStack } from '../../Navigation/testStack';

const { ModalWindow } = jest.requireActual<typeof import('./ModalWindow')>('./ModalWindow.tsx');

const Conversation = () => (
  <ModalWindow visible>
    <Text>A photo for the nurse</Text>
  </ModalWindow>
);

const Lock = () => null;

test('the window of a phone gives way to the screen that covers its own, such as the app lock', async () => {
  await drawStack({ conversation: Conversation, applock: Lock });
  const shown = () => document.body.textContent?.includes('A photo for the nurse');
  expect(shown()).toBe(true);
  await act(async () => navigate('applock'));
  expect(shown()).toBe(false);
  await act(async () => pop());
  expect(shown()).toBe(true);
});
