import { createReducer } from '@reduxjs/toolkit';
import { clock } from '../../Platform/clock';
import { actionFamily } from '../../Store/actionFamily';

type SystemError = { errorMessage: string; timestamp: number; fatal: boolean };

/** State that is never stored and ends with the process. */
export type AppSessionState = {
  isActive: boolean;
  /** Null while the system doesn't know yet, which counts as offline. */
  isConnected: boolean | null;
  systemErrors: SystemError[];
  systemExperiencedFatalError: boolean | null;
  /** Milliseconds since the process started. */
  backgroundTimestamp: number | null;
  /** True if a session has begun or ended in another tab. This one is restarting, and no longer stores anything. */
  isOver: boolean;
};

export const INITIAL_STATE: AppSessionState = {
  isActive: true,
  isConnected: true,
  systemErrors: [],
  systemExperiencedFatalError: null,
  backgroundTimestamp: null,
  isOver: false,
};

export const AppSessionTypes = actionFamily({
  setAppForegrounded: () => ({}),
  setAppBackgrounded: () => ({}),
  setSystemError: (errorMessage: unknown, fatal: boolean) => ({
    errorMessage: String(errorMessage),
    fatal,
    timestamp: clock.now(),
  }),
  setIsConnected: (isConnected: boolean | null) => ({ isConnected }),
  setAppBackgroundedTimestamp: (backgroundTimestamp: number | null) => ({ backgroundTimestamp }),
  setIsOver: () => ({}),
});

export const selectIsActive = (state: { appSession: AppSessionState }) => state.appSession.isActive;
export const selectIsConnected = (state: { appSession: AppSessionState }) => Boolean(state.appSession.isConnected);

export const appSessionReducer = createReducer(INITIAL_STATE, (on) =>
  on
    .addCase(AppSessionTypes.setAppForegrounded, (state) => ({ ...state, isActive: true }))
    .addCase(AppSessionTypes.setAppBackgrounded, (state) => ({ ...state, isActive: false }))
    .addCase(AppSessionTypes.setSystemError, (state, { errorMessage, fatal, timestamp }) => ({
      ...state,
      systemErrors: [...state.systemErrors, { errorMessage, timestamp, fatal }],
      systemExperiencedFatalError: state.systemExperiencedFatalError || fatal,
    }))
    .addCase(AppSessionTypes.setIsConnected, (state, { isConnected }) => ({ ...state, isConnected }))
    .addCase(AppSessionTypes.setAppBackgroundedTimestamp, (state, { backgroundTimestamp }) => ({
      ...state,
      backgroundTimestamp,
    }))
    .addCase(AppSessionTypes.setIsOver, (state) => ({ ...state, isOver: true })),
);
