import { TrackerName } from '@tessarin/service-clients/wellnessTrackers.types';
import { selectIsActive } from '../../../Core/state/appSession';
import { LoggerTypes } from '../../../Core/state/logger';
import { dayjs } from '../../../I18n/dates';
import { getCurrentRouteName } from '../../../Navigation/navigation';
import { clock } from '../../../Platform/clock';
import { errors } from '../../../Platform/errors';
import { describeFailure } from '../../../Services/describeFailure';
import { alongside } from '../../../Session/routines/sessionScope';
import { checkRenewAuth } from '../../../Session/routines/tokenWatch';
import { selectPatientProfile } from '../../../Session/state/patient';
import { put, type Routine, select } from '../../../Store/effects';
import type { RootState } from '../../../Store/rootReducer';
import { selectTrackers } from '../../state/older/wellnessCenter';
import { type SyncRange, WellnessCenterTypes as Types } from '../../state/older/wellnessCenterActions';
import { syncAllSamplesForAppleHealthKit } from './healthKitSync';
import { getTrackers } from './trackers';

type Action<Name extends keyof typeof Types> = ReturnType<(typeof Types)[Name]>;

const { AppleHealthkit } = TrackerName;

/** The last three months, which is as long as the cache remembers what was sent. */
export const SYNC_ALL_SAMPLES_APPLE_HEALTH_KIT_ARGS = (now: number): SyncRange => ({
  startDate: dayjs(now).startOf('day').subtract(3, 'months').toISOString(),
  endDate: dayjs(now).toISOString(),
});

/** Conversations and calls must not be slowed down. */
export const SYNC_ALL_SAMPLES_FORBIDDEN_SCENES = ['conversation', 'newConversation', 'incomingCall', 'videoCall'];

/** The reason why activity must not be sent now, if there is one. */
export function selectShouldTrackerSyncBeIgnored(state: RootState): string | undefined {
  const { id, forcedSessionInactivityRequired } = selectPatientProfile(state);
  const route = getCurrentRouteName() ?? '';
  if (!id) return 'User is not logged in';
  if (SYNC_ALL_SAMPLES_FORBIDDEN_SCENES.includes(route)) return `Sync is forbidden for this route: ${route}`;
  // Sending renews the session, which would make the member seem active although the app is in the background.
  if (forcedSessionInactivityRequired && !selectIsActive(state)) return 'forcedSessionInactivity enabled';
  return undefined;
}

/** The requested trackers that may have new data. */
export function selectAllTrackersToSync(
  state: RootState,
  { trackersWithSyncOptions, needsSyncTrackerStatus, lastSyncTimeThreshold }: Action<'syncAllSamplesForTrackers'>,
) {
  const asked = Object.keys(trackersWithSyncOptions);
  const names: string[] = asked.length > 0 ? asked : [AppleHealthkit];
  return selectTrackers(state).trackers.user.filter(
    ({ tracker_name, status, last_sync_time }) =>
      names.includes(tracker_name) &&
      status === needsSyncTrackerStatus &&
      !(lastSyncTimeThreshold && last_sync_time && dayjs.utc(last_sync_time).isAfter(lastSyncTimeThreshold)),
  );
}

function* syncUnwatched(range: SyncRange): Routine {
  try {
    yield* syncAllSamplesForAppleHealthKit(range);
  } catch (error) {
    errors.captureException(error);
  }
}

function* syncTrackers(request: Action<'syncAllSamplesForTrackers'>): Routine {
  const trackers = yield* select(selectAllTrackersToSync, request);
  // Other trackers send their data through their makers' services.
  if (trackers.some(({ tracker_name }) => tracker_name === AppleHealthkit)) {
    const range = request.trackersWithSyncOptions[AppleHealthkit];
    if (range) yield* syncAllSamplesForAppleHealthKit(range);
    else yield* alongside(syncUnwatched, SYNC_ALL_SAMPLES_APPLE_HEALTH_KIT_ARGS(clock.now()));
  }
  yield* getTrackers();
}

export function* syncAllSamplesForTrackers(request: Action<'syncAllSamplesForTrackers'>): Routine {
  try {
    yield* syncTrackers(request);
    request.callback?.();
  } catch (error) {
    errors.captureException(error);
    yield* put(LoggerTypes.log(`Sync all trackers completed with error: ${describeFailure(error)}`));
    request.callback?.(error);
  }
}

/** Handles a request of the watcher in `healthKitWatch.ts`. */
export function* syncHealthKit({ trigger }: Action<'healthKitSyncRequest'>): Routine {
  const note = (message: string) => put(LoggerTypes.log(`HealthKit sync, ${trigger}: ${message}`));
  const reason = yield* select(selectShouldTrackerSyncBeIgnored);
  if (reason) return void (yield* note(`ignored. ${reason}`));

  const startedAt = clock.now();
  const isBackgrounded = !(yield* select(selectIsActive));
  try {
    if (isBackgrounded) yield* checkRenewAuth();
    const { user, supported } = (yield* select(selectTrackers)).trackers;
    if (!isBackgrounded || (user.length === 0 && supported.length === 0)) yield* getTrackers();
    const range = SYNC_ALL_SAMPLES_APPLE_HEALTH_KIT_ARGS(startedAt);
    yield* syncTrackers(Types.syncAllSamplesForTrackers({ [AppleHealthkit]: range }));
    yield* note(`done in ${clock.now() - startedAt} ms`);
  } catch (error) {
    yield* note(`failed. ${describeFailure(error)}`);
    errors.captureException(error, { extra: { trackerName: AppleHealthkit, isBackgrounded, trigger } });
  }
}
