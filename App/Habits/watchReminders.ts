import { eventChannel } from 'redux-saga';
import * as saga from 'redux-saga/effects';
import { featuresActions } from '../Core/state/features';
import { LoggerTypes } from '../Core/state/logger';
import { errors } from '../Platform/errors';
import { locale } from '../Platform/locale';
import { LoginTypes } from '../Session/state/login';
import { PatientTypes } from '../Session/state/patient';
import { call, put, type Routine, select, take } from '../Store/effects';
import type { RootState } from '../Store/rootReducer';
import { HabitTypes } from './state/actions';

const signedIn: string = LoginTypes.loginSuccess.type;
const servicesRead: string = PatientTypes.penwickV2UserFetchSuccess.type;
const flagsRead: string = featuresActions.setFeatures.type;

/** If an event completes both pairs, the first one counts. */
const PAIRS = { reAuth: [servicesRead, flagsRead], login: [signedIn, servicesRead] };

const hasReadFlags = ({ features }: RootState) => Object.keys(features.ldFlags).length > 0;

// biome-ignore lint/suspicious/noExplicitAny: the bindings pass any arguments
type Worker = (...args: any[]) => unknown;

/**
 * Checks the phone's reminders once the app knows the member and their services, because the member may have changed
 * the reminders on another phone.
 */
export function* watchForHabitNotificationSafetyCheck(compare: Worker, ...args: unknown[]): Routine {
  // The flags are usually loaded before this feature is.
  let seen = (yield* select(hasReadFlags)) ? [flagsRead] : [];
  while (true) {
    const { type } = yield* take([signedIn, servicesRead, flagsRead]);
    seen = [...seen, type];
    const pair = Object.entries(PAIRS).find(([, types]) => types.every((one) => seen.includes(one)));
    if (!pair) continue;
    yield* put(LoggerTypes.log(`Habit notifications safety check running after "${pair[0]}"`));
    try {
      yield* call(compare, ...args);
    } catch (error) {
      errors.captureException(error);
    }
    seen = [];
  }
}

/** Reminders depend on the language, region and time zone. */
export function* watchLocalisation(): Routine {
  const changes = eventChannel<true>((emit) => locale.onChange(() => emit(true)));
  while (true) {
    yield saga.take(changes);
    console.log('--RNLocalize', locale.preferred());
    yield* put(HabitTypes.ensureNotificationParity());
  }
}
