import { listOf, read, record } from '@tessarin/shape';
import { errors } from '../../Platform/errors';
import { call, put, type Routine, select, take } from '../../Store/effects';
import { ActiveMinutesTypes } from '../state/actions';
import { selectActiveMinutes } from '../state/activeMinutes';
import { trackerConnection } from '../state/records';
import { filterLatestConnections, supportedTrackerActivities } from '../trackers';
import { createActiveMinutes } from './service';

export const connections = record({ data: listOf(trackerConnection) });

export function* getConnectedTrackers(): Routine {
  try {
    const { data } = read(connections, yield* call((yield* createActiveMinutes()).getTrackers));
    const activities = new Set(data.flatMap(({ provider }) => supportedTrackerActivities(provider)));
    yield* put(ActiveMinutesTypes.getConnectedTrackersSuccess(filterLatestConnections(data), [...activities]));
  } catch (error) {
    yield* put(ActiveMinutesTypes.getConnectedTrackersFailure());
    errors.captureException(error);
  }
}

/** The connection with Apple Health, if it was in the list that was loaded last. */
export function* knownAppleHealth() {
  return (yield* select(selectActiveMinutes)).connectedTrackers.data.find(({ provider }) => provider === 'APPLE');
}

/** Loads the connections again. If that fails, it uses those loaded before. */
export function* findAppleHealth() {
  const { getConnectedTrackers, getConnectedTrackersSuccess, getConnectedTrackersFailure } = ActiveMinutesTypes;
  yield* put(getConnectedTrackers());
  yield* take([getConnectedTrackersSuccess.type, getConnectedTrackersFailure.type]);
  return yield* knownAppleHealth();
}
