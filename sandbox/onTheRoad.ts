import { configureStore } from '@reduxjs/toolkit';
import createSagaMiddleware from 'redux-saga';
import { AppConfig } from '../App/Config/AppConfig';
import { features } from '../App/features';
import { requestEpisodes } from '../App/Messaging/routines';
import { PatientHistoryTypes } from '../App/Messaging/state/actions';
import { LoginTypes } from '../App/Session/state/login';
import { PatientTypes } from '../App/Session/state/patient';
import { joinFeatures } from '../App/Store/joinFeatures';
import { root } from '../App/Store/root';
import { rootReducer } from '../App/Store/rootReducer';
import type { RunningSandbox } from './server';
import { dice, travel } from './stormyNetwork';
import { memberWith, signIn } from './testing';
import { chatUserOf } from './world/chat/channels';
import { newEpisode } from './world/episodes';

/** Starts the app of Maya with two conversations, of which the first is open. */
export async function startOnTheRoad(server: RunningSandbox, seed: number, profile: object = {}) {
  server.sandbox.reset();
  const { world } = server.sandbox;
  const maya = memberWith(world, '7001');
  const userId = chatUserOf(maya);
  const network = travel(server, userId, dice(seed + 1000));
  const conversations = [newEpisode(world, maya).id, newEpisode(world, maya).id] as const;
  // In every second run, the phone's clock is an hour behind the server's.
  world.chat.clock.turnAhead((seed % 2) * 3_600_000);

  const routines = createSagaMiddleware({ onError: () => {} });
  const store = configureStore({
    reducer: rootReducer,
    middleware: (standard) => standard({ serializableCheck: false, immutableCheck: false }).concat(routines),
  });
  routines.run(root);
  joinFeatures(Object.values(features), { store, addMiddleware() {}, run: routines.run });
  store.dispatch(
    LoginTypes.loginSuccess({
      accessToken: signIn(world, maya.id, AppConfig.AUTH0_CLIENT_ID).access_token,
      idToken: null,
      refreshToken: null,
      tokenExpiration: Date.now() + 86_400_000,
      customClaims: {},
    }),
  );
  store.dispatch(LoginTypes.setMessagingCredentials({ id: userId, props: { team_id: 't1' } }));
  store.dispatch(PatientTypes.patientProfileFetchSuccess({ id: maya.id, ...profile }));
  routines.run(requestEpisodes);
  store.dispatch(PatientHistoryTypes.mattermostStart());
  await network.pass(2000);
  store.dispatch(PatientHistoryTypes.updateChannelLastViewed(conversations[0]));
  return { world, maya, network, conversations, userId, ...store };
}
