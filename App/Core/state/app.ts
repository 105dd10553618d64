import { createReducer } from '@reduxjs/toolkit';
import { actionFamily } from '../../Store/actionFamily';
import { type DeepPartial, deepMerge } from '../deepMerge';

type UserSettings = {
  hideChangeEmailModal?: boolean;
  /** The start of the day on which the member dismissed the busier-than-usual banner. */
  lastBusierThanUsualModal?: number;
};

/** Data about this device and its members that is kept across restarts. */
export type AppState = {
  pushToken: string | null;
  pushTokenError: string | null;
  /** Not stored, like `otaLabel`. Both are undefined after a restart until an action sets them. */
  pushTokenRetryCount?: number;
  persistedLoginId: string | null;
  pushPermissionsAccepted: boolean | null;
  locationPermissionAccepted: boolean | null;
  /** The app asks for a rating once the member has had this many episodes. */
  episodeThreshold: number;
  showDebugFab: boolean;
  showDebugCrumbs: boolean;
  otaLabel?: string | null;
  hideRatingModal?: boolean;
  userSettings?: Record<string, UserSettings>;
  showBusierThanUsualModal?: boolean;
  showAppleWatchDisconnectedModal?: boolean;
  appLock?: { isToggled: boolean };
};

export const INITIAL_STATE: AppState = {
  pushToken: null,
  pushTokenError: null,
  pushTokenRetryCount: 0,
  persistedLoginId: null,
  pushPermissionsAccepted: null,
  locationPermissionAccepted: null,
  episodeThreshold: 2,
  showDebugFab: false,
  showDebugCrumbs: false,
  otaLabel: null,
};

type MemberId = string | number | null | undefined;

export const StartupTypes = actionFamily({
  startup: () => ({}),
  setPersistedLoginId: (persistedLoginId: string | null) => ({ persistedLoginId }),
  forgetMember: () => ({}),
  setPushTokenRequest: (pushToken: string, retryCount?: number) => ({ pushToken, retryCount }),
  setPushTokenSuccess: (pushToken: string) => ({ pushToken }),
  setPushTokenFailure: (pushToken: string | null, error?: string | null, retryCount?: number) => ({
    pushToken,
    error,
    retryCount,
  }),
  setNotificationPermissionAccepted: (isAccepted: boolean) => ({ isAccepted }),
  setLocationPermissionAccepted: (isAccepted: boolean) => ({ isAccepted }),
  setRatingThreshold: (hideRatingModal: boolean, episodeThreshold: number) => ({ hideRatingModal, episodeThreshold }),
  rateApp: (action: string) => ({ action }),
  setChangeEmailBannerHidden: (userId: MemberId) => ({ userId }),
  setBusierThanUsualBannerVisible: (isVisible: boolean) => ({ isVisible }),
  setBusierThanUsualBannerHidden: (userId: MemberId, timestamp: number) => ({ userId, timestamp }),
  setAppleWatchDisconnectedBannerVisible: (isVisible: boolean) => ({ isVisible }),
  setAppLockToggle: (value: boolean) => ({ value }),
  toggleDebugFab: () => ({}),
  toggleDebugCrumbs: () => ({}),
  triggerAppLock: () => ({}),
  activateAppLockToggle: () => ({}),
  mandatoryMfaToggleRequest: () => ({}),
  mandatoryMfaToggled: () => ({}),
  createNotificationChannels: () => ({}),
  setOtaLabel: (otaLabel: string | null) => ({ otaLabel }),
});

const settingsKey = (userId: MemberId) => String(userId ?? 'UNSPECIFIED_USER');

/** Changes the settings of one member without affecting those of others. */
export const asUserSettings = (userId: MemberId, settings: UserSettings): DeepPartial<AppState> => ({
  userSettings: { [settingsKey(userId)]: settings },
});

export const selectUserSettings = (state: { app: AppState }, userId: MemberId): UserSettings | undefined =>
  state.app.userSettings?.[settingsKey(userId)];

export const appReducer = createReducer(INITIAL_STATE, (on) =>
  on
    .addCase(StartupTypes.setPersistedLoginId, (state, { persistedLoginId }) => ({ ...state, persistedLoginId }))
    // All other fields belong to the device, or to a member named in them.
    .addCase(StartupTypes.forgetMember, (state) => ({
      ...state,
      persistedLoginId: null,
      appLock: { isToggled: false },
      showAppleWatchDisconnectedModal: false,
    }))
    .addCase(StartupTypes.setPushTokenRequest, (state, { pushToken }) => ({
      ...state,
      pushToken,
      pushTokenRetryCount: 0,
    }))
    .addCase(StartupTypes.setPushTokenSuccess, (state, { pushToken }) => ({
      ...state,
      pushToken,
      pushTokenError: null,
      pushTokenRetryCount: 0,
    }))
    .addCase(StartupTypes.setPushTokenFailure, (state, { pushToken, error, retryCount }) => ({
      ...state,
      pushToken,
      pushTokenError: error ?? null,
      pushTokenRetryCount: retryCount ?? 0,
    }))
    .addCase(StartupTypes.setNotificationPermissionAccepted, (state, { isAccepted }) => ({
      ...state,
      pushPermissionsAccepted: isAccepted,
    }))
    .addCase(StartupTypes.setLocationPermissionAccepted, (state, { isAccepted }) => ({
      ...state,
      locationPermissionAccepted: isAccepted,
    }))
    .addCase(StartupTypes.setRatingThreshold, (state, { hideRatingModal, episodeThreshold }) => ({
      ...state,
      hideRatingModal,
      episodeThreshold,
    }))
    .addCase(StartupTypes.setChangeEmailBannerHidden, (state, { userId }) =>
      deepMerge(state, asUserSettings(userId, { hideChangeEmailModal: true })),
    )
    .addCase(StartupTypes.setBusierThanUsualBannerVisible, (state, { isVisible }) => ({
      ...state,
      showBusierThanUsualModal: isVisible,
    }))
    .addCase(StartupTypes.setBusierThanUsualBannerHidden, (state, { userId, timestamp }) =>
      deepMerge(state, asUserSettings(userId, { lastBusierThanUsualModal: timestamp })),
    )
    .addCase(StartupTypes.setAppleWatchDisconnectedBannerVisible, (state, { isVisible }) => ({
      ...state,
      showAppleWatchDisconnectedModal: isVisible,
    }))
    .addCase(StartupTypes.setAppLockToggle, (state, { value }) => ({ ...state, appLock: { isToggled: value } }))
    .addCase(StartupTypes.toggleDebugFab, (state) => ({ ...state, showDebugFab: !state.showDebugFab }))
    .addCase(StartupTypes.toggleDebugCrumbs, (state) => ({ ...state, showDebugCrumbs: !state.showDebugCrumbs }))
    .addCase(StartupTypes.setOtaLabel, (state, { otaLabel }) => ({ ...state, otaLabel })),
);
