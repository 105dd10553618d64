import { isUnclear } from '@tessarin/http';
import { I18n } from '../../I18n/I18n';
import { getCurrentRouteName, navigate, pop } from '../../Navigation/navigation';
import type { FamilyMember, JsonApiError } from '../../Services/memberRecords';
import { call, put, type Routine, select } from '../../Store/effects';
import { handleNonRetryableRequestFailure } from '../requestAlert';
import { familyActions, selectFamilyMembers, selectFamilyState } from '../state/family';
import { selectPatientProfile } from '../state/patient';
import { readUnchanged } from './changes';
import { memberService } from './memberServices';
import { repeatWhileUnclear } from './repeatWhileUnclear';

type ActionOf<Name extends keyof typeof familyActions> = ReturnType<(typeof familyActions)[Name]>;

/** The texts that explain the service's refusals. All other refusals use the generic text. */
const refusals: Record<'invite' | 'removeAdult' | 'createChild' | 'editChild', Record<string, string>> = {
  invite: {
    no_active_contract: 'noActiveContract',
    feature_not_in_contract: 'noFamilyFeature',
    already_in_family: 'alreadInFamily',
    already_on_contract: 'alreadOnContract',
    not_family_guardian: 'notGuardian',
  },
  removeAdult: { registered_user: 'registeredUser', forbidden: 'notGuardian' },
  createChild: {
    no_active_contract: 'noActiveContract',
    feature_not_in_contract: 'noFamilyFeature',
    not_family_guardian: 'notGuardian',
  },
  editChild: { not_family_guardian: 'notGuardian' },
};

function* explainFailure(request: keyof typeof refusals, error: unknown, email?: string): Routine {
  const text = new Map(Object.entries(refusals[request])).get((error as JsonApiError).code ?? '') ?? 'generic';
  yield* handleNonRetryableRequestFailure(I18n.t(`error.alert.${request}.${text}`, { email }));
  // Hides the spinner. Until here, another press would be ignored.
  yield* put(familyActions.familyError({ error }));
}

/**
 * Closes the form that sent the request, but only if it is still on top. Otherwise this would close another screen,
 * such as a call or the app lock.
 */
function leave(form: string | undefined, close: () => void): void {
  if (getCurrentRouteName() === form) close();
}

const CHANGES = [
  familyActions.adultInviteSuccess,
  familyActions.cancelAdultInviteSuccess,
  familyActions.updateChildProfileState,
];

export function* fetchFamily(): Routine {
  try {
    const { id } = yield* select(selectPatientProfile);
    const api = yield* memberService();
    const answer = yield* readUnchanged(() => api.getFamilyMembers(id), CHANGES);
    yield* put(familyActions.fetchFamilySuccess(answer));
  } catch (error) {
    yield* put(familyActions.familyError({ error }));
  }
}

/** Refusals that a request also gets when the browser has sent it twice, and the first one has made the change. */
const findsNothingToDo = ({ status, code }: JsonApiError) => String(status) === '404' || code === 'already_in_family';

/** After an unclear answer, reads the family again and returns whether the change was made. */
function* isDone(error: unknown, isAsWanted: (family: FamilyMember[]) => boolean): Routine<boolean> {
  if (!isUnclear(error) && !findsNothingToDo(error as JsonApiError)) return false;
  try {
    const { id } = yield* select(selectPatientProfile);
    const api = yield* memberService();
    const answer = yield* repeatWhileUnclear(() => api.getFamilyMembers(id));
    yield* put(familyActions.fetchFamilySuccess(answer));
    return isAsWanted(answer.family);
  } catch {
    return false;
  }
}

export function* addAdult({ payload: { email } }: ActionOf<'adultInviteRequest'>): Routine {
  const form = getCurrentRouteName();
  try {
    const { id } = yield* select(selectPatientProfile);
    const api = yield* memberService();
    yield* put(familyActions.adultInviteSuccess(yield* call(api.addAdult, id, email)));
  } catch (error) {
    const isInvited = (family: FamilyMember[]) =>
      family.some((member) => member.email?.toLowerCase() === email.toLowerCase());
    if (!(yield* isDone(error, isInvited))) yield* explainFailure('invite', error, email);
  }
  leave(form, pop);
}

export function* removeAdult({ payload: { memberId, email } }: ActionOf<'cancelAdultInviteRequest'>): Routine {
  try {
    const { id } = yield* select(selectFamilyState);
    const api = yield* memberService();
    const member = yield* call(api.removeAdult, id ?? undefined, memberId);
    yield* put(familyActions.cancelAdultInviteSuccess({ member }));
  } catch (error) {
    const isGone = (family: FamilyMember[]) => family.every((member) => member.id !== memberId);
    if (!(yield* isDone(error, isGone))) yield* explainFailure('removeAdult', error, email);
  }
}

export function* createChildProfile({ payload: { childData } }: ActionOf<'createChildProfileRequest'>): Routine {
  const form = getCurrentRouteName();
  const known = yield* select(selectFamilyMembers);
  try {
    const { id } = yield* select(selectPatientProfile);
    const api = yield* memberService();
    const { child, familyId } = yield* call(api.addChild, id, childData);
    yield* put(familyActions.updateChildProfileState({ childProfile: child, familyId }));
  } catch (error) {
    const isThere = (family: FamilyMember[]) =>
      family.some(
        ({ id, givenName, birthdate }) =>
          !Object.hasOwn(known, id) && givenName === childData.givenName && birthdate === childData.dateOfBirth,
      );
    if (!(yield* isDone(error, isThere))) yield* explainFailure('createChild', error);
  }
  leave(form, () => navigate('family'));
}

export function* updateChildProfile({ payload }: ActionOf<'updateChildProfileRequest'>): Routine {
  const form = getCurrentRouteName();
  const { childId, childData, fileObj } = payload;
  try {
    const { id: familyId } = yield* select(selectFamilyState);
    if (!familyId) throw { error: 'Family missed' };
    const api = yield* memberService();
    const { child, url, fields } = yield* call(api.updateChild, familyId, childId, childData);
    if (fileObj) yield* call(api.uploadChildIdCard, url, fields, fileObj);
    yield* put(familyActions.updateChildProfileState({ childProfile: child, familyId }));
  } catch (error) {
    yield* explainFailure('editChild', error);
  }
  leave(form, pop);
}
