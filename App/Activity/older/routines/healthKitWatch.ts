import { TrackerName } from '@tessarin/service-clients/wellnessTrackers.types';
import { buffers, eventChannel } from 'redux-saga';
import * as saga from 'redux-saga/effects';
import { AppSessionTypes } from '../../../Core/state/appSession';
import { LoggerTypes } from '../../../Core/state/logger';
import { contentActions, selectServiceFeatures } from '../../../Home/state/content';
import { errors } from '../../../Platform/errors';
import { SESSION_ENDS } from '../../../Session/routines/sessionScope';
import { PatientTypes } from '../../../Session/state/patient';
import { all, call, put, type Routine, race, select, take } from '../../../Store/effects';
import type { TrackerLists } from '../../state/older/records';
import { WellnessCenterTypes as Types } from '../../state/older/wellnessCenterActions';
import { clearHealthKitCache } from '../healthCache';
import { listenToAllActivities } from '../healthData';

/**
 * Requests a sync when the phone has new health data for the wellness centre. Nothing starts this yet, because active
 * minutes are read through Terra. A feature that does must also bind the requests to `syncHealthKit`, one at a time.
 */

type Action = { type: string };
type Of<Name extends keyof typeof Types> = ReturnType<(typeof Types)[Name]>;

/** Patterns for the actions that show that a tracker is connected, or can be connected. */
export function createTrackerStatusChangeActionPatterns(trackerName: TrackerName) {
  const showing = (isSo: (lists: TrackerLists) => boolean) => (action: Action) =>
    action.type === Types.getTrackersSuccess.type && isSo((action as Of<'getTrackersSuccess'>).trackers);
  return {
    connected: showing(({ user }) =>
      user.some(({ tracker_name, status }) => tracker_name === trackerName && status === 'connected'),
    ),
    connectable: showing(({ supported }) => supported.some(({ tracker_name }) => tracker_name === trackerName)),
  };
}

const { connected, connectable } = createTrackerStatusChangeActionPatterns(TrackerName.AppleHealthkit);

const connecting = (action: Action) =>
  action.type === Types.connectTracker.type &&
  (action as Of<'connectTracker'>).trackerName === TrackerName.AppleHealthkit;

const note = (message: string) => put(LoggerTypes.log(`HealthKit sync watcher: ${message}`));

function* requestSyncs(): Routine {
  yield* put(Types.healthKitSyncRequest('trigger: first sync'));
  const news = eventChannel<string>(
    (emit) => listenToAllActivities((_, activity) => emit(activity)),
    buffers.expanding(),
  );
  try {
    while (true) {
      const { activity } = (yield saga.race({
        activity: saga.take(news),
        isBack: saga.take(AppSessionTypes.setAppForegrounded.type),
      })) as { activity?: string };
      yield* put(
        Types.healthKitSyncRequest(activity ? `trigger: new metrics for ${activity}` : 'trigger: foregrounding'),
      );
    }
  } finally {
    news.close();
  }
}

export function* watchForHKSyncOpportunities(): Routine {
  while (!(yield* select(selectServiceFeatures))('fitness_trackers')) {
    yield* note('the member has no fitness trackers');
    yield* take(PatientTypes.penwickV2UserFetchSuccess.type);
  }
  yield* note('looking for Apple Health');
  yield* put(Types.getTrackers());
  let { isConnected } = yield* race({ isConnected: take(connected), isConnectable: take(connectable) });
  while (true) {
    if (!isConnected) {
      yield* note('waiting for a connection');
      yield* all({ asked: take(connecting), made: take(connected) });
    }
    yield* note('connected');
    yield* race({ requests: call(requestSyncs), isDisconnected: take(connectable) });
    isConnected = undefined;
  }
}

function* watchMember(): Routine {
  yield* all({
    features: take(contentActions.getServiceFeaturesSuccess.type),
    member: take(PatientTypes.penwickV2UserFetchSuccess.type),
  });
  yield* watchForHKSyncOpportunities();
}

/** Starts again for each member, and deletes the cache of what was sent for the last one. */
export function* healthKitSyncProcess(): Routine {
  while (true) {
    yield* race({ watching: call(watchMember), isOver: take(SESSION_ENDS) });
    clearHealthKitCache().catch(errors.captureException);
  }
}
