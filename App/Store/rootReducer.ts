import { combineReducers } from '@reduxjs/toolkit';
import { appReducer } from '../Core/state/app';
import { appSessionReducer } from '../Core/state/appSession';
import { deeplinkReducer } from '../Core/state/deeplink';
import { featuresReducer } from '../Core/state/features';
import { restorable } from './restore';

/** Every slice of the app's state, in one place. Each sees every action. */
const slices = combineReducers({
  appSession: appSessionReducer,
  deeplink: deeplinkReducer,
  features: featuresReducer,
  app: appReducer,
});

export const rootReducer = restorable(slices);

export type RootState = ReturnType<typeof slices>;
