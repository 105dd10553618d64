import { buffers } from 'redux-saga';
import * as saga from 'redux-saga/effects';
import { StartupTypes } from '../../../Core/state/app';
import { AppSessionTypes } from '../../../Core/state/appSession';
import { errors } from '../../../Platform/errors';
import { timeZoneNow } from '../../../Platform/timeZone';
import { LoginTypes } from '../../../Session/state/login';
import { PatientTypes, selectPatientProfile } from '../../../Session/state/patient';
import { call, type Routine, select } from '../../../Store/effects';
import { createWellnessCenter } from './service';

/** Updates the member's name for leaderboards, and the time zone in which their days end. Nothing starts this yet. */

export function* updateUserProfile(): Routine {
  const { id, preferredName, givenName, familyName } = yield* select(selectPatientProfile);
  if (!id) return;
  const firstName = preferredName || givenName;
  const names = firstName &&
    familyName && { display_name: `${firstName} ${familyName}`, first_name: firstName, last_name: familyName };
  try {
    const { Users } = yield* createWellnessCenter();
    yield* call(Users.updateUserProfile, { timezone: timeZoneNow(), ...(names || {}) });
  } catch (error) {
    errors.captureException(error);
  }
}

const { penwickV2UserFetchSuccess, patientProfileFetchSuccess, patientProfileUpdateSuccess } = PatientTypes;

/** The profile is sent when all actions of one list have happened, in any order. */
const OPPORTUNITIES: string[][] = [
  [StartupTypes.startup.type, penwickV2UserFetchSuccess.type],
  [AppSessionTypes.setAppForegrounded.type, patientProfileFetchSuccess.type],
  [LoginTypes.loginSuccess.type, penwickV2UserFetchSuccess.type],
  [patientProfileUpdateSuccess.type],
];

export function* watchForUpdateUserProfileOpportunity(push: () => unknown): Routine {
  // If the name changes while the last one is being sent, it has to be sent again.
  const events = (yield saga.actionChannel(OPPORTUNITIES.flat(), buffers.expanding())) as string;
  let seen: string[] = [];
  while (true) {
    const { type } = (yield saga.take(events)) as { type: string };
    seen.push(type);
    if (!OPPORTUNITIES.some((types) => types.every((one) => seen.includes(one)))) continue;
    seen = [];
    yield* call(push);
  }
}
