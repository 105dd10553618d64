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

/** The first that is complete counts, and one event may complete both. */
const PAIRS = { reAuth: [servicesRead, flagsRead], login: [signedIn, servicesRead] };

const hasReadFlags = ({ features }: RootState) => Object.keys(features.ldFlags).length > 0;

// biome-ignore lint/suspicious/noExplicitAny: as bindings hand it on
type Worker = (...args: any[]) => unknown;

/**
 * Has the phone's reminders compared when it is known who the member is and what they may use: other phones of theirs may
 * have changed them.
 */
export function* watchForHabitNotificationSafetyCheck(compare: Worker, ...args: unknown[]): Routine {
  // The flags are read for the first screen already, and the habits come later.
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

/** Another language, region or time zone may need other reminders. */
export function* watchLocalisation(): Routine {
  const changes = eventChannel<true>((emit) => locale.onChange(() => emit(true)));
  while (true) {
    yield saga.take(changes);
    yield* put(HabitTypes.ensureNotificationParity());
  }
}
