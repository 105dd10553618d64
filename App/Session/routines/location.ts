import { Findle, type Position } from '@tessarin/service-clients/findle';
import { AppConfig } from '../../Config/AppConfig';
import { LoggerTypes } from '../../Core/state/logger';
import { device } from '../../Platform/device';
import { location } from '../../Platform/location';
import { describeFailure } from '../../Services/describeFailure';
import { call, put, type Routine, select } from '../../Store/effects';
import { checkLocationService, checkLocationState, toLocationError } from '../devicePermissions';
import { selectAccessToken } from '../state/login';
import { PatientTypes, selectPatientProfile } from '../state/patient';

async function getCurrentPosition(): Promise<Position> {
  try {
    return await location.currentPosition();
  } catch (failure) {
    throw toLocationError(failure);
  }
}

function* sharesLocation(): Routine<boolean> {
  if ((yield* call(checkLocationState)) !== 'granted') return false;
  return device.platform !== 'android' || (yield* call(checkLocationService));
}

/** Sends the position, or that the member doesn't share it. Operators search the log for these texts. */
function* refreshFindle(position?: Position) {
  const { id } = yield* select(selectPatientProfile);
  const api = yield* createFindle();
  if (!api) return;
  if (position) {
    const found = yield* call(api.setUserLocation, id ?? '', position);
    yield* put(LoggerTypes.log('Update findle'));
    return found;
  }
  yield* call(api.setUserLocationNotShared, id ?? '');
  yield* put(LoggerTypes.log('Update findle not shared'));
}

function* createFindle() {
  try {
    return Findle.create(yield* select(selectAccessToken), AppConfig.FINDLE_ENDPOINT);
  } catch (error) {
    yield* put(LoggerTypes.log(`Error occured while creating Findle ${describeFailure(error)}`));
  }
}

/** Sends the position, and stores the province in which it is. Returns false if there is no position to send. */
function* updateLocationAuthorized(): Routine<boolean> {
  try {
    const { latitude, longitude } = yield* call(getCurrentPosition);
    yield* put(LoggerTypes.log(`Current location: ${JSON.stringify({ latitude, longitude })}`));
    const found = yield* refreshFindle({ latitude, longitude });
    if (found) {
      const province = found.administrativeAreaLevel1 || found.Attributes?.administrativeAreaLevel1;
      yield* put(PatientTypes.patientUpdateLocationSuccess({ longitude, latitude, province }));
      yield* put(LoggerTypes.log(`Location updated to ${province}`));
    } else {
      yield* put(LoggerTypes.log('Update Location error: invalid geolocation'));
      yield* put(PatientTypes.patientUpdateLocationFailure('invalid geolocation'));
    }
    return true;
  } catch (error) {
    yield* put(LoggerTypes.log(`Update Location error: ${describeFailure(error)}`));
    return false;
  }
}

/**
 * Tells the location service where the member is, or that they don't share it. The province decides which practitioners
 * may treat them. This runs in the background, and members don't see a failure.
 */
export function* updateLocation(): Routine {
  yield* put(LoggerTypes.log('Updating location'));
  if ((yield* sharesLocation()) && (yield* updateLocationAuthorized())) return;
  let reason = 'not shared';
  try {
    yield* refreshFindle();
  } catch (error) {
    reason = describeFailure(error);
    yield* put(LoggerTypes.log(`Location not shared error: ${reason}`));
  }
  yield* put(PatientTypes.patientUpdateLocationFailure(reason));
}
