import { combineReducers, type Reducer } from '@reduxjs/toolkit';
import { appReducer } from '../Core/state/app';
import { appSessionReducer } from '../Core/state/appSession';
import { deeplinkReducer } from '../Core/state/deeplink';
import { featuresReducer } from '../Core/state/features';
import { contentReducer } from '../Home/state/content';
import { accountLinkingReducer } from '../Session/state/accountLinking';
import { familyReducer } from '../Session/state/family';
import { LoginTypes, loginReducer } from '../Session/state/login';
import { notificationsReducer } from '../Session/state/notifications';
import { patientReducer } from '../Session/state/patient';
import { restorable } from './restore';

/**
 * The slices that the first screen needs, and all that are stored: a start without a member must be able to delete
 * them.
 */
const firstSlices = {
  appSession: appSessionReducer,
  deeplink: deeplinkReducer,
  features: featuresReducer,
  accountLinking: accountLinkingReducer,
  app: appReducer,
  login: loginReducer,
  patient: patientReducer,
  family: familyReducer,
  notifications: notificationsReducer,
  content: contentReducer,
};

/** The slices of the features behind the tabs. Each `feature.ts` adds its own to this type. */
// biome-ignore lint/suspicious/noEmptyInterface: each feature.ts adds to it
export interface LateSlices {}

type LateReducers = { readonly [Name in keyof LateSlices]?: Reducer<LateSlices[Name]> };

type FirstState = { [Name in keyof typeof firstSlices]: ReturnType<(typeof firstSlices)[Name]> };

/** The slices of features are missing until the features have been added. */
export type RootState = FirstState & Partial<LateSlices>;

/** Features keep data of the member. Nothing of it may be left for the next one. */
const emptiedAfterSession =
  <State>(reducer: Reducer<State>): Reducer<State> =>
  (state, action) =>
    reducer(action.type === LoginTypes.sessionEnded.type ? undefined : state, action);

/** The app's state. Each slice sees every action. */
export function reducerWith(late: LateReducers): Reducer<RootState> {
  const lateSlices = Object.entries(late).map(([name, reducer]) => [name, emptiedAfterSession(reducer as Reducer)]);
  const reducer: unknown = combineReducers({ ...firstSlices, ...Object.fromEntries(lateSlices) });
  return restorable(reducer as Reducer<RootState>);
}

export const rootReducer = reducerWith({});
