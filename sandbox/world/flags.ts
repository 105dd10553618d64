export type Flags = { values: Record<string, unknown>; listeners: Set<(keys: string[]) => void> };

/**
 * The feature flags, with the flag service's keys. Some are on here but off in production, so that developers see all
 * features.
 */
export const createFlags = (): Flags => ({
  listeners: new Set(),
  values: {
    org_enrolment_code: true,
    'pronoun-display': true,
    'terra-driven-wellness': true,
    'show-v2-appointment-booking': true,
    'show-provider-short-name': false,
    'show-typing-indicator-for-chart': true,
    'enable-habit-notifications': true,
    'weekly-active-minutes': true,
    'show-estimation-component-in-chat': true,
    'read-receipts': true,
    'show-commitment-screen': false,
    'enable-google-fit': false,
    'use-health-profile': false,
    'enable-archive-episode': false,
    'stress-score-to-wbi': false,
    'confirm-cancel-appointment': false,
    'default-health-issue-type-id': false,
    'reschedule-appointment-mx': false,
    'apple-health-client-side-backfill': false,
    'use-benefits-navigation': false,
    'promoted-content': {},
    'show-estimated-time-for-queues': { q1: true },
  },
});
