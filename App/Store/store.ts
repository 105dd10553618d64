import { configureStore, createDynamicMiddleware } from '@reduxjs/toolkit';
import createSagaMiddleware from 'redux-saga';
import { loadOtherGlyphs } from '../Components/pictures/Glyph';
import { StartupTypes } from '../Core/state/app';
import { navigationRef } from '../Navigation/navigation';
import { restart } from '../Platform/restart';
import { keepEndingTokens } from '../Session/endingToken';
import { provideFeatures } from '../Session/sessionCode';
import { reportFailure } from './bindings';
import { identifyUserMiddleware } from './identifyUserMiddleware';
import { persist } from './persistence';
import { root } from './root';
import { rootReducer } from './rootReducer';

declare const module: { hot?: { accept(afterwards: () => void): void } };
// In development, the bundler runs this module again when a file that it needs is saved. Two stores would each follow
// every action, so the app starts anew.
if (__DEV__) module.hot?.accept(restart);

const NAVIGATION_CHECK_MILLISECONDS = 10;

const routines = createSagaMiddleware({
  // What a binding does not catch: a run that was started to go on alone.
  onError: (error) => void appStore.dispatch(reportFailure(error)),
});

const fromFeatures = createDynamicMiddleware();

/** The one store. Its routines listen before any stored state is read back. */
export const appStore = configureStore({
  reducer: rootReducer,
  // Routines come before the identity check in the chain, yet see an action only after every slice has handled it.
  middleware: (standard) =>
    // New messages join the record of all others, as `withPosts` tells: the check would take that for a fault.
    standard({ serializableCheck: false, immutableCheck: false }).concat(
      routines,
      identifyUserMiddleware,
      keepEndingTokens,
      fromFeatures.middleware,
    ),
  devTools: false,
});

export type AppDispatch = typeof appStore.dispatch;

routines.run(root);

let joining: Promise<void> | undefined;

provideFeatures(() => {
  joining ??= Promise.all([import('../features'), import('./joinFeatures'), loadOtherGlyphs()]).then(
    ([{ features }, { joinFeatures }]) =>
      joinFeatures(Object.values(features), {
        store: appStore,
        addMiddleware: fromFeatures.addMiddleware,
        run: routines.run,
      }),
    (error) => {
      joining = undefined;
      throw error;
    },
  );
  return joining;
});

/** Resolves once the state of the last run is back in the store. */
export const restored: Promise<void> = persist(appStore);

restored.then(function startWhenNavigationIsReady() {
  if (navigationRef.isReady()) appStore.dispatch(StartupTypes.startup());
  else setTimeout(startWhenNavigationIsReady, NAVIGATION_CHECK_MILLISECONDS);
});
