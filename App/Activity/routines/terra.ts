import { AppConfig } from '../../Config/AppConfig';
import { StartupTypes } from '../../Core/state/app';
import { LoggerTypes } from '../../Core/state/logger';
import { dayjs } from '../../I18n/dates';
import { clock } from '../../Platform/clock';
import { errors } from '../../Platform/errors';
import { terra } from '../../Platform/terra';
import type { TerraPermission } from '../../Platform/terra.types';
import { alongside } from '../../Session/routines/sessionScope';
import { call, put, type Routine, select } from '../../Store/effects';
import { selectActiveMinutes } from '../state/activeMinutes';
import { findAppleHealth } from './connections';
import { createActiveMinutes } from './service';

/** Terra reads Apple Health on the phone, and sends the data to the active-minutes service. */

const AppleHealtKitPermissions: TerraPermission[] = [
  'ACTIVITY_SUMMARY',
  'ACTIVE_DURATIONS',
  'EXERCISE_DISTANCE',
  'STEPS',
  'WORKOUT_TYPES',
];

/** The names of Apple Health in both generations. */
const SupportedTerraTrackers = ['APPLE', 'apple_healthkit'];

const BACKFILL_DAYS = 30;

function* report(routine: string, error: unknown, extra?: Record<string, unknown>): Routine {
  const { name, message } = error instanceof Error ? error : new Error(String(error));
  yield* put(LoggerTypes.log(`${routine} failed; error name: ${name}; error message: ${message}`));
  errors.captureException(error, extra && { extra });
}

export function* initTerra(): Routine {
  try {
    const { terraReferenceId } = (yield* select(selectActiveMinutes)).serviceLogin;
    if (!terraReferenceId) throw new Error('Login not completed. Terra reference id is not set.');
    const result = yield* call(terra.initTerra, AppConfig.TERRA_DEVID, terraReferenceId);
    if (!result?.success) throw new Error(`SDK call completed with error: ${result?.error}`);
    yield* alongside(checkAppleHealthDisconnectedStatus);
  } catch (error) {
    yield* report('initTerra', error);
  }
}

type Connecting = { trackerName: string; passThroughErrors?: boolean };

/** With `passThroughErrors`, the caller waits for the connection, so errors are reported to it. */
export function* initTerraConnection({ trackerName, passThroughErrors = false }: Connecting): Routine {
  const isPossible = SupportedTerraTrackers.includes(trackerName) && AppConfig.TERRA_DEVID;
  if (!isPossible && !passThroughErrors) return;
  try {
    if (!isPossible) throw new Error(`Terra can't connect ${trackerName} on this device`);
    const { data } = yield* call((yield* createActiveMinutes()).authenticateTerra);
    if (!data?.token) {
      const message = `Terra token creation failed. Status: ${data?.status}`;
      yield* put(LoggerTypes.log(message));
      errors.captureMessage(message);
      if (passThroughErrors) throw new Error(message);
      return;
    }
    const result = yield* call(terra.initConnection, data.token, AppleHealtKitPermissions);
    if (!result?.success) throw new Error(`Terra.initConnection() failed: ${result?.error}`);
    // The notice on Today would go on to say that Apple Health is disconnected, and its link would disconnect it.
    yield* put(StartupTypes.setAppleWatchDisconnectedBannerVisible(false));
    if (yield* select(({ features }) => features.appleHealthClientSideBackfill)) yield* backfillTerraData();
  } catch (error) {
    yield* report('initTerraConnection', error, { trackerName, info: 'terra connection failed' });
    if (passThroughErrors) throw error;
  }
}

/** Requesting the data of past days makes Terra send it to the service. */
function* backfillTerraData(): Routine {
  const end = dayjs(clock.now());
  const span = [end.subtract(BACKFILL_DAYS, 'day').toDate(), end.toDate()] as const;
  try {
    yield* call(() => Promise.all([terra.getDaily(...span), terra.getActivity(...span)]));
  } catch (error) {
    yield* report('backfillTerraData', error, { connection: 'APPLE_HEALTH', info: 'terra backfill failed' });
  }
}

/** After the app was installed again, or on a new phone, the connection is lost, but the service still lists it. */
export function* checkAppleHealthDisconnectedStatus(): Routine {
  const isMissing = async () => !(await terra.getUserId()).userId;
  try {
    // Finding the connection can take seconds. Meanwhile, the member may have made a new one.
    const isLost = (yield* call(isMissing)) && (yield* findAppleHealth()) !== undefined && (yield* call(isMissing));
    yield* put(StartupTypes.setAppleWatchDisconnectedBannerVisible(isLost));
  } catch (error) {
    errors.captureException(error);
  }
}
