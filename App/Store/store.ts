import { configureStore, createDynamicMiddleware } from '@reduxjs/toolkit';
import createSagaMiddleware from 'redux-saga';
import { loadOtherGlyphs } from '../Components/pictures/Glyph';
import { StartupTypes } from '../Core/state/app';
import { navigationRef } from '../Navigation/navigation';
import { keepEndingTokens } from '../Session/endingToken';
import { provideFeatures } from '../Session/sessionCode';
import { reportFailure } from './bindings';
import { identifyUserMiddleware } from './identifyUserMiddleware';
import { persist } from './persistence';
import { root } from './root';
import { rootReducer } from './rootReducer';

const NAVIGATION_CHECK_MILLISECONDS = 10;

const routines = createSagaMiddleware({
  // Handles failures of routines that were started with `spawn`, which no binding catches.
  onError: (error) => void appStore.dispatch(reportFailure(error)),
});

const fromFeatures = createDynamicMiddleware();

/** The app's only store. Its routines start before any stored state is restored. */
export const appStore = configureStore({
  reducer: rootReducer,
  // Routines come before the identity check in this list, but see an action only after all slices have handled it.
  middleware: (standard) =>
    // The check would report an error, because new messages are added to an existing record; `withPosts` explains why.
    standard({ serializableCheck: false, immutableCheck: false }).concat(
      routines,
      identifyUserMiddleware,
      keepEndingTokens,
      fromFeatures.middleware,
    ),
  devTools: __DEV__,
});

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

/** Resolves when the stored state is back in the store. */
export const restored: Promise<void> = persist(appStore);

restored.then(function startWhenNavigationIsReady() {
  if (navigationRef.isReady()) appStore.dispatch(StartupTypes.startup());
  else setTimeout(startWhenNavigationIsReady, NAVIGATION_CHECK_MILLISECONDS);
});
