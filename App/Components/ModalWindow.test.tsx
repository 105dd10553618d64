import { configureStore } from '@reduxjs/toolkit';
import { act } from 'react';
import { createRoot } from 'react-dom/client';
import { Text } from 'react-native';
import { Provider } from 'react-redux';
import { NavProvider } from '../Navigation/NavProvider';
import { navigate, pop } from '../Navigation/navigation';
import { createCustomStackNavigator } from '../Navigation/shellNavigator';
import { AppThemeProvider } from '../Themes/AppThemeProvider';

const { ModalWindow } = jest.requireActual<typeof import('./ModalWindow')>('./ModalWindow.tsx');

const Stack = createCustomStackNavigator();
const store = configureStore({ reducer: () => ({ app: { showDebugCrumbs: false } }) });

const Conversation = () => (
  <ModalWindow visible>
    <Text>A photo for the nurse</Text>
  </ModalWindow>
);

const Lock = () => null;

test('the window of a phone gives way to the screen that covers its own, such as the app lock', async () => {
  Object.assign(globalThis, { IS_REACT_ACT_ENVIRONMENT: true });
  const root = createRoot(document.body.appendChild(document.createElement('div')));
  await act(async () =>
    root.render(
      <AppThemeProvider>
        <Provider store={store}>
          <NavProvider>
            <Stack.Navigator>
              <Stack.Screen name="conversation" component={Conversation} />
              <Stack.Screen name="applock" component={Lock} />
            </Stack.Navigator>
          </NavProvider>
        </Provider>
      </AppThemeProvider>,
    ),
  );
  const shown = () => document.body.textContent?.includes('A photo for the nurse');
  expect(shown()).toBe(true);
  await act(async () => navigate('applock'));
  expect(shown()).toBe(false);
  await act(async () => pop());
  expect(shown()).toBe(true);
});
