import { combineReducers, configureStore, type Middleware, Tuple, type UnknownAction } from '@reduxjs/toolkit';
import { act, type ReactElement } from 'react';
import { createRoot, type Root } from 'react-dom/client';
import { Provider } from 'react-redux';
import { type DeepPartial, deepMerge } from '../Core/deepMerge';
import { appSessionReducer } from '../Core/state/appSession';
import { featuresReducer } from '../Core/state/features';
import { familyReducer } from '../Session/state/family';
import { loginReducer } from '../Session/state/login';
import { patientReducer } from '../Session/state/patient';
import { AppThemeProvider } from '../Themes/AppThemeProvider';

const slices = combineReducers({
  appSession: appSessionReducer,
  features: featuresReducer,
  login: loginReducer,
  patient: patientReducer,
  family: familyReducer,
});

let shown: Root | undefined;

/** For tests of the screens on the way into the app: draws one, in place of the last, over a store with the member's slices. */
export async function showScreen(screen: ReactElement, known: DeepPartial<ReturnType<typeof slices>> = {}) {
  Object.assign(globalThis, { IS_REACT_ACT_ENVIRONMENT: true });
  const actions: UnknownAction[] = [];
  const record: Middleware = () => (next) => (action) => {
    actions.push(action as UnknownAction);
    return next(action);
  };
  const store = configureStore({
    reducer: slices,
    preloadedState: deepMerge(slices(undefined, { type: 'first state' }), known),
    middleware: () => new Tuple(record),
  });
  await act(async () => shown?.unmount());
  const page = document.body.appendChild(document.createElement('div'));
  const root = createRoot(page);
  shown = root;
  await act(async () =>
    root.render(
      <AppThemeProvider>
        <Provider store={store}>{screen}</Provider>
      </AppThemeProvider>,
    ),
  );
  const find = (selector: string, position = 0) => {
    const element = document.querySelectorAll<HTMLElement>(selector)[position];
    if (!element) throw new Error(`Nothing is drawn for ${selector}`);
    return element;
  };
  return {
    page,
    /** What the screen, and the test itself, have dispatched. */
    actions,
    find,
    dispatch: (action: UnknownAction) => act(async () => void store.dispatch(action)),
    press: (selector: string, position?: number) => act(async () => find(selector, position).click()),
    isDisabled: (selector: string) => find(selector).getAttribute('aria-disabled') === 'true',
  };
}

export const testId = (id: string) => `[data-testid="${id}"]`;
