import { createAction, createReducer } from '@reduxjs/toolkit';
import { AppConfig } from '../../Config/AppConfig';

type Flag = { key: string; default: boolean | Record<string, unknown> };

/** All feature flags, each with its key at the flag service and its value until the service has answered. */
export const LD_FEATURES = {
  showProviderShortName: { key: 'show-provider-short-name', default: false },
  showTypingIndicator: { key: 'show-typing-indicator-for-chart', default: false },
  promotedContent: { key: 'promoted-content', default: {} },
  organizationEnrolmentCode: { key: 'org_enrolment_code', default: true },
  habitNotifications: { key: 'enable-habit-notifications', default: false },
  weeklyActiveMinutes: { key: 'weekly-active-minutes', default: false },
  pronounDisplay: { key: 'pronoun-display', default: true },
  showEstimationComponent: { key: 'show-estimation-component-in-chat', default: false },
  showEstimatedComponentForQueues: { key: 'show-estimated-time-for-queues', default: {} },
  readReceipts: { key: 'read-receipts', default: false },
  showCommitmentScreen: { key: 'show-commitment-screen', default: false },
  terraDrivenWellness: { key: 'terra-driven-wellness', default: true },
  enableGoogleFit: { key: 'enable-google-fit', default: false },
  showV2AppointmentBooking: { key: 'show-v2-appointment-booking', default: true },
  useHealthProfile: { key: 'use-health-profile', default: false },
  enableArchiveEpisode: { key: 'enable-archive-episode', default: false },
  stressScoreToWBI: { key: 'stress-score-to-wbi', default: false },
  confirmCancelAppointment: { key: 'confirm-cancel-appointment', default: false },
  defaultHealthIssueTypeId: { key: 'default-health-issue-type-id', default: false },
  rescheduleAppointmentMX: { key: 'reschedule-appointment-mx', default: false },
  appleHealthClientSideBackfill: { key: 'apple-health-client-side-backfill', default: false },
  useBenefitsNavigation: { key: 'use-benefits-navigation', default: false },
} as const satisfies Record<string, Flag>;

export type FeatureName = keyof typeof LD_FEATURES;
export type FeatureFlags = {
  [Name in FeatureName]: (typeof LD_FEATURES)[Name]['default'] extends boolean ? boolean : Record<string, unknown>;
};

export type FeaturesState = FeatureFlags & {
  /** The flags that the flag service sent last. This may be a single flag. */
  ldFlags: Partial<FeatureFlags>;
  /** The flags that were last set in the debug tools. */
  overrides: Partial<FeatureFlags>;
};

const defaults = Object.fromEntries(Object.entries(LD_FEATURES).map(([name, flag]) => [name, flag.default]));
const configured: Partial<FeatureFlags> = AppConfig.FEATURE_OVERRIDES?.enabled
  ? AppConfig.FEATURE_OVERRIDES.values
  : {};

export const INITIAL_STATE = { ...defaults, ...configured, ldFlags: {}, overrides: {} } as FeaturesState;

export const featuresActions = {
  setFeatures: createAction<Partial<FeatureFlags>>('features/setFeatures'),
  setLdFlags: createAction<Partial<FeatureFlags>>('features/setLdFlags'),
  setOverrides: createAction<Partial<FeatureFlags>>('features/setOverrides'),
  resetFeatures: createAction('features/resetFeatures'),
};

export const featuresReducer = createReducer(INITIAL_STATE, (on) =>
  on
    .addCase(featuresActions.setFeatures, (state, { payload }) => ({ ...state, ...payload, ...configured }))
    .addCase(featuresActions.setLdFlags, (state, { payload }) => ({ ...state, ldFlags: payload }))
    .addCase(featuresActions.setOverrides, (state, { payload }) => ({
      ...state,
      ...payload,
      overrides: { ...payload },
    }))
    .addCase(featuresActions.resetFeatures, (state) => ({ ...state, ...state.ldFlags, overrides: {} })),
);
