import { configureStore } from '@reduxjs/toolkit';
import { Platform, StatusBar } from 'react-native';
import { Provider } from 'react-redux';
import { act, create, type ReactTestRenderer } from 'react-test-renderer';
import { rootReducer } from '../Store/rootReducer';
import { AppThemeProvider } from '../Themes/AppThemeProvider';
import { NavProvider } from './NavProvider';
import { navigationRef } from './navigation';
import { createCustomStackNavigator } from './shellNavigator';

const Stack = createCustomStackNavigator();

test('during a call, the clock is as light as the call asks for, and dark again afterwards', async () => {
  jest.useFakeTimers();
  const setBarStyle = jest.spyOn(StatusBar, 'setBarStyle');
  let app: ReactTestRenderer | undefined;
  await act(async () => {
    app = create(
      <AppThemeProvider>
        <Provider store={configureStore({ reducer: rootReducer })}>
          <NavProvider>
            <Stack.Navigator screenOptions={{ headerShown: false }}>
              <Stack.Screen name="home">{() => null}</Stack.Screen>
              <Stack.Screen name="call" options={{ __statusBarStyle: 'light', presentation: 'modal' }}>
                {() => null}
              </Stack.Screen>
            </Stack.Navigator>
          </NavProvider>
        </Provider>
      </AppThemeProvider>,
    );
  });
  /** iPhones ask each screen, or the one below it. Android has one colour for all. */
  const colors = () =>
    Platform.OS === 'ios'
      ? app?.root
          .findAll(({ type }) => /^RNS(Modal)?Screen$/.test(String(type)))
          .map(({ props }) => props.statusBarStyle)
      : setBarStyle.mock.lastCall?.[0];

  const go = (move: () => void) =>
    act(async () => {
      move();
      await jest.advanceTimersByTimeAsync(1000);
    });
  await go(() => navigationRef.navigate('call'));
  expect(colors()).toEqual(Platform.OS === 'ios' ? ['light', 'light'] : 'light-content');
  await go(() => navigationRef.goBack());
  expect(colors()).toEqual(Platform.OS === 'ios' ? ['dark'] : 'dark-content');
});
