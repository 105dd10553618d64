import { createReducer } from '@reduxjs/toolkit';
import { clock } from '../../Platform/clock';
import { actionFamily } from '../../Store/actionFamily';
import { deepMerge } from '../deepMerge';

const LINK_LIFETIME_MILLISECONDS = 60 * 60 * 1000;

export type RejectionReason = 'notEligible' | 'invalidLink' | 'unauthorized' | 'incompleteProfile';
export type DeeplinkProps = Record<string, unknown>;

/** A link that waits until the member has signed in and finished all steps before the tabs. */
export type DeeplinkState = {
  readyToProcess: boolean;
  path: string | null;
  props: DeeplinkProps;
  /** The link has opened its page, and is kept only because the page may be replaced while the member signs in. */
  isOpened: boolean;
  deferredLinkRejected: boolean;
  reason: RejectionReason | null;
  /** In milliseconds since the epoch. From this time on, the link is dropped instead of opened. */
  expiry?: number;
};

export const INITIAL_STATE: DeeplinkState = {
  readyToProcess: false,
  path: null,
  props: {},
  isOpened: false,
  deferredLinkRejected: false,
  reason: null,
};

export const DeeplinkTypes = actionFamily({
  setReadyToProcess: (ready: boolean) => ({ ready }),
  setDeferredDeeplink: (path: string | null, props: DeeplinkProps = {}) => ({
    path,
    props,
    expiry: clock.now() + LINK_LIFETIME_MILLISECONDS,
  }),
  rejectDeferredDeeplink: (reason: RejectionReason, path?: string | null, props?: DeeplinkProps) => ({
    reason,
    path,
    props,
  }),
  processDeferredDeeplink: () => ({}),
  keepDeferredDeeplink: () => ({}),
  processDeferredDeeplinkSuccess: () => ({}),
  processDeferredDeeplinkFailure: (error: unknown) => ({ error }),
  processDeferredDeeplinkExpired: () => ({}),
  setDeeplinkPath: (path: string | null) => ({ path }),
});

const withoutLink = (state: DeeplinkState): DeeplinkState => ({ ...state, path: null, props: {} });

export const deeplinkReducer = createReducer(INITIAL_STATE, (on) =>
  on
    .addCase(DeeplinkTypes.setReadyToProcess, (state, { ready }) => ({ ...state, readyToProcess: ready }))
    .addCase(DeeplinkTypes.setDeferredDeeplink, (state, { path, props, expiry }) =>
      deepMerge(state, { path, props, isOpened: false, deferredLinkRejected: false, reason: null, expiry }),
    )
    .addCase(DeeplinkTypes.rejectDeferredDeeplink, (state, { reason }) => ({
      ...withoutLink(state),
      deferredLinkRejected: true,
      reason,
    }))
    .addCase(DeeplinkTypes.keepDeferredDeeplink, (state) => ({ ...state, isOpened: true }))
    .addCase(DeeplinkTypes.processDeferredDeeplinkSuccess, withoutLink)
    .addCase(DeeplinkTypes.processDeferredDeeplinkFailure, withoutLink)
    .addCase(DeeplinkTypes.processDeferredDeeplinkExpired, withoutLink)
    .addCase(DeeplinkTypes.setDeeplinkPath, (state, { path }) => ({ ...state, path })),
);
