import { newTracker, type ReactNativeTracker, removeAllTrackers } from '@snowplow/react-native-tracker';
import type { AnalyticsTracker } from './analyticsTracker.types';

/**
 * Android can't read stored entries over 2 MB, and all events are in one entry. Without this limit, the tracker could
 * stop working for good.
 */
const EVENTS_KEPT = 200;

let creating: Promise<ReactNativeTracker> | undefined;

/** Creating the tracker takes a moment, so events wait for it. */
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
  // An empty id removes the last one, because the tracker doesn't send it.
  setSubject: (userId) => track((tracker) => tracker.setUserId(userId ?? '')),
};
