import { configureStore } from '@reduxjs/toolkit';
import { act, type ComponentProps, type ComponentType } from 'react';
import { createRoot } from 'react-dom/client';
import { Provider } from 'react-redux';
import { rootReducer } from '../Store/rootReducer';
import { AppThemeProvider } from '../Themes/AppThemeProvider';
import { NavProvider } from './NavProvider';
import { createCustomStackNavigator } from './shellNavigator';

const Stack = createCustomStackNavigator();
const emptyStore = configureStore({ reducer: rootReducer });

/** Renders the given screens in the app's real stack, for tests. */
export async function drawStack(
  screens: Record<string, ComponentType>,
  router?: ComponentProps<typeof Stack.Navigator>['UNSTABLE_router'],
  store: ComponentProps<typeof Provider>['store'] = emptyStore,
): Promise<void> {
  Object.assign(globalThis, { IS_REACT_ACT_ENVIRONMENT: true });
  const root = createRoot(document.body.appendChild(document.createElement('div')));
  await act(async () =>
    root.render(
      <AppThemeProvider>
        <Provider store={store}>
          <NavProvider>
            <Stack.Navigator UNSTABLE_router={router}>
              {Object.entries(screens).map(([name, component]) => (
                <Stack.Screen key={name} name={name} component={component} />
              ))}
            </Stack.Navigator>
          </NavProvider>
        </Provider>
      </AppThemeProvider>,
    ),
  );
}
