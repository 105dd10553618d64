import { configureStore } from '@reduxjs/toolkit';
import createSagaMiddleware from 'redux-saga';
import { AppConfig } from '../App/Config/AppConfig';
import { featuresActions } from '../App/Core/state/features';
import { features } from '../App/features';
import { keepEndingTokens } from '../App/Session/endingToken';
import { LoginTypes } from '../App/Session/state/login';
import { PatientTypes } from '../App/Session/state/patient';
import { joinFeatures } from '../App/Store/joinFeatures';
import { root } from '../App/Store/root';
import { rootReducer } from '../App/Store/rootReducer';
import { signIn } from './testing';
import type { World } from './world/world';

/** For tests: the app without its screens. Members can be signed in at any time. */
export function startApp(world: World) {
  const routines = createSagaMiddleware({ onError: () => {} });
  const store = configureStore({
    reducer: rootReducer,
    middleware: (standard) =>
      standard({ serializableCheck: false, immutableCheck: false }).concat(routines, keepEndingTokens),
  });
  routines.run(root);
  store.dispatch(featuresActions.setFeatures({ habitNotifications: true }));
  joinFeatures(Object.values(features), { store, addMiddleware() {}, run: routines.run });

  const tokensOf = (memberId: string) => ({
    accessToken: signIn(world, memberId, AppConfig.AUTH0_CLIENT_ID).access_token,
    idToken: null,
    refreshToken: null,
    tokenExpiration: Date.now() + 86_400_000,
    customClaims: {},
  });
  return {
    ...store,
    run: routines.run,
    beginSession(memberId: string) {
      store.dispatch(LoginTypes.loginSuccess(tokensOf(memberId)));
      store.dispatch(PatientTypes.patientProfileFetchSuccess({ id: memberId }));
      store.dispatch(PatientTypes.penwickV2UserFetchSuccess({ eligibleServices: { wellness_habits: {} } } as never));
    },
    /** Tests that move the clock by days need new tokens. */
    renewSession: (memberId: string) => void store.dispatch(LoginTypes.refreshAuthSuccess(tokensOf(memberId))),
  };
}
