import type { Middleware } from '@reduxjs/toolkit';
import type { Saga } from 'redux-saga';
import { overlays } from '../Core/overlays';
import { testerTools } from '../Core/testerTools';
import { I18n } from '../I18n/I18n';
import { screens } from '../Navigation/screens';
// Features use these texts, too, for example in the titles of their screens.
import '../Onboarding/texts';
import { provideMemberWork } from '../Session/memberWork';
import { selectAccessToken } from '../Session/state/login';
import { fork, type Routine } from './effects';
import type { Feature } from './feature';
import { type RootState, reducerWith } from './rootReducer';

type App = {
  store: {
    getState(): Parameters<typeof selectAccessToken>[0];
    replaceReducer(reducer: ReturnType<typeof reducerWith>): void;
  };
  addMiddleware: (...stages: Middleware<object, RootState>[]) => void;
  run: (routine: Saga) => unknown;
};

/** Adds the features to the app. Texts come first, because everything that is drawn afterwards may need them. */
export function joinFeatures(features: readonly Feature[], { store, addMiddleware, run }: App): void {
  for (const { texts } of features) if (texts) I18n.addTexts(texts);
  for (const { receive } of features) receive?.(features);
  store.replaceReducer(reducerWith(Object.assign({}, ...features.map(({ slices }) => slices))));
  addMiddleware(...features.flatMap(({ middleware = [] }) => middleware));
  provideMemberWork(features.flatMap(({ session = [] }) => session));
  run(function* (): Routine {
    for (const binding of features.flatMap(({ routines = [] }) => routines)) yield* fork(binding);
  });
  screens.add(features.flatMap((feature) => feature.screens ?? []));
  overlays.add(features.flatMap((feature) => Object.entries(feature.overlays ?? {})));
  testerTools.add(features.flatMap((feature) => feature.testerTools ?? []));
  if (!selectAccessToken(store.getState())) return;
  // A failure doesn't matter here: the code is loaded again when it is needed.
  for (const fetchPart of features.flatMap(({ ahead = [] }) => ahead)) fetchPart().catch(() => {});
}
