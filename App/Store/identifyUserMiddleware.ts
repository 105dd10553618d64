import type { Middleware } from '@reduxjs/toolkit';
import { _Analytics } from '../Core/analytics';
import { DeeplinkTypes } from '../Core/state/deeplink';
import { errors } from '../Platform/errors';
import type { RootState } from './rootReducer';

type Identifying = { type: string; profile?: { id?: unknown }; props?: { user_id?: unknown } };

const LINK_TYPES: string[] = [DeeplinkTypes.setDeferredDeeplink.type, DeeplinkTypes.rejectDeferredDeeplink.type];

function findMemberId(action: Identifying, state: RootState): unknown {
  const known = action.profile?.id ?? state.patient.profile.id;
  if (known) return known;
  // Before the member's record has loaded, a link can tell which member followed it.
  if (LINK_TYPES.includes(action.type)) return (action.props ?? state.deeplink.props).user_id;
}

/** Tells error reporting and analytics who the member is. It uses the state from before the action. */
export const identifyUserMiddleware: Middleware<object, RootState> = (store) => (next) => (action) => {
  const identifying = action as Identifying;
  if (identifying.type) {
    const id = findMemberId(identifying, store.getState());
    if (id) {
      errors.setUser({ id: String(id) });
      _Analytics.identify(String(id));
    } else if (identifying.type === 'LOGOUT') {
      _Analytics.clearIdentify();
    }
  }
  return next(action);
};
