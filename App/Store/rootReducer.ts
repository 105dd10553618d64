import { combineReducers } from '@reduxjs/toolkit';
import { appReducer } from '../Core/state/app';
import { appSessionReducer } from '../Core/state/appSession';
import { deeplinkReducer } from '../Core/state/deeplink';
import { featuresReducer } from '../Core/state/features';
import { contentReducer } from '../Home/state/content';
import { historyReducer } from '../Messaging/state/history';
import { accountLinkingReducer } from '../Session/state/accountLinking';
import { familyReducer } from '../Session/state/family';
import { loginReducer } from '../Session/state/login';
import { notificationsReducer } from '../Session/state/notifications';
import { patientReducer } from '../Session/state/patient';
import { restorable } from './restore';

/** Every slice of the app's state, in one place. Each sees every action. */
const slices = combineReducers({
  appSession: appSessionReducer,
  deeplink: deeplinkReducer,
  features: featuresReducer,
  accountLinking: accountLinkingReducer,
  app: appReducer,
  login: loginReducer,
  patient: patientReducer,
  history: historyReducer,
  family: familyReducer,
  notifications: notificationsReducer,
  content: contentReducer,
});

export const rootReducer = restorable(slices);

export type RootState = ReturnType<typeof slices>;
