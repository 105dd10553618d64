import { configureStore } from '@reduxjs/toolkit';
import { act } from 'react';
import { createRoot } from 'react-dom/client';
import { Provider } from 'react-redux';
import { NavProvider } from '../Navigation/NavProvider';
import { navigationRef } from '../Navigation/navigation';
import { createCustomStackNavigator } from '../Navigation/shellNavigator';
import { AppThemeProvider } from '../Themes/AppThemeProvider';
import { lockOnTop } from './locks';

const Stack = createCustomStackNavigator();
const Empty = () => null;
const store = configureStore({ reducer: () => ({ app: { showDebugCrumbs: false } }) });

/** For tests of routines that lead members through the app: its real stack, with empty screens of these names. */
export async function showScreens(names: string[]): Promise<void> {
  Object.assign(globalThis, { IS_REACT_ACT_ENVIRONMENT: true });
  const root = createRoot(document.body.appendChild(document.createElement('div')));
  await act(async () =>
    root.render(
      <AppThemeProvider>
        <Provider store={store}>
          <NavProvider>
            <Stack.Navigator UNSTABLE_router={lockOnTop}>
              {names.map((name) => (
                <Stack.Screen key={name} name={name} component={Empty} />
              ))}
            </Stack.Navigator>
          </NavProvider>
        </Provider>
      </AppThemeProvider>,
    ),
  );
}

/** Puts the member before the last of these screens, with the others beneath. */
export function standAt(...names: string[]): void {
  act(() => navigationRef.dispatch({ type: 'UNLOCK' }));
  act(() => navigationRef.reset({ index: names.length - 1, routes: names.map((name) => ({ name })) }));
}

/** The names of the open screens, the top one last. */
export const openScreens = (): string[] => navigationRef.getRootState()?.routes.map(({ name }) => name) ?? [];
