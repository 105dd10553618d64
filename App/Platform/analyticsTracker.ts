import { newTracker, type ReactNativeTracker, removeAllTrackers } from '@snowplow/react-native-tracker';
import type { AnalyticsTracker } from './analyticsTracker.types';

/** They are kept in one entry, and Android can't read back one of more than 2 MB: there would never be a tracker again. */
const EVENTS_KEPT = 200;

let creating: Promise<ReactNativeTracker> | undefined;

/** A tracker is ready only after a moment; what comes before that waits for it. */
function track(send: (tracker: ReactNativeTracker) => void) {
  creating?.then(send).catch((error) => console.warn('An analytics event was not sent', error));
}

export const analyticsTracker: AnalyticsTracker = {
  create({ namespace, endpoint, appId, foregroundTimeoutSeconds, backgroundTimeoutSeconds }) {
    creating = newTracker({
      namespace,
      endpoint,
      appId,
      maxEventStoreSize: EVENTS_KEPT,
      installAutotracking: true,
      lifecycleAutotracking: true,
      platformContext: true,
      sessionContext: true,
      screenContext: true,
      foregroundSessionTimeout: foregroundTimeoutSeconds,
      backgroundSessionTimeout: backgroundTimeoutSeconds,
    });
  },
  removeAll: () => removeAllTrackers(),
  trackSelfDescribing: (event, entities) => track((tracker) => tracker.trackSelfDescribingEvent(event, entities)),
  trackStructured: (event, entities) => track((tracker) => tracker.trackStructuredEvent(event, entities)),
  trackScreenView: (screen, entities) => track((tracker) => tracker.trackScreenViewEvent(screen, entities)),
  // The tracker leaves out an empty id.
  setSubject: (userId) => track((tracker) => tracker.setUserId(userId ?? '')),
};
