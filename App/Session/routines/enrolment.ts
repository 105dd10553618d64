import { AppConfig } from '../../Config/AppConfig';
import { getCurrentRouteName, navigate, replace } from '../../Navigation/navigation';
import type { ChallengedInvitation, EligibilityInterval, Organization } from '../../Services/memberRecords';
import { all, call, put, type Routine, select } from '../../Store/effects';
import { goOnTo, resetTo } from '../goOnTo';
import { runMemberWork } from '../memberWork';
import { type PatientAction, PatientTypes, selectPatientProfile, selectPatientState } from '../state/patient';
import { transform } from '../transform';
import { fetchPenwickV2User, orLater, updateEligibilities } from './memberData';
import { memberService } from './memberServices';
import { alongside } from './sessionScope';

/** Returns null if the code isn't accepted, for any reason. */
function* enrolWithEnrolmentCode(code: string) {
  try {
    const api = yield* memberService();
    const { id } = yield* select(selectPatientProfile);
    return yield* call(api.enrolWithEnrolmentCode, id, code, AppConfig.BRAND_ID);
  } catch {
    return null;
  }
}

type Accepted = { organization: Organization };

/** Whether the coverage could not be read after the last attempt, so that this may have succeeded. */
let isUnsettled = false;

/** The coverage before an attempt. It may have changed elsewhere since the page was opened. */
function* readCoverage(): Routine<readonly EligibilityInterval[]> {
  // If the last attempt has succeeded, the next one is refused, but its coverage must still count as new.
  if (!isUnsettled) yield* updateEligibilities();
  isUnsettled = false;
  return (yield* select(selectPatientProfile)).eligibilityIntervals;
}

/**
 * Coverage that is new since `before`. If an answer got lost, the code may have worked, and is refused the second time.
 */
function* gainedSince(before: readonly EligibilityInterval[]): Routine<Accepted[]> {
  isUnsettled = !(yield* updateEligibilities());
  return (yield* select(selectPatientProfile)).eligibilityIntervals
    .filter(({ id }) => !before.some((interval) => interval.id === id))
    .map(({ eligibilityRecord }) => eligibilityRecord);
}

type ClaimOptions = {
  throwOnError?: boolean;
  /** If known, the invitation that these codes belong to. */
  invitation?: ChallengedInvitation;
};

/** Claims coverage with all codes at once, and shows the result. One valid code is enough. */
export function* enrolWithEnrolmentCodes(
  { codes = [] }: { codes?: string[] },
  { throwOnError = false, invitation }: ClaimOptions = {},
): Routine {
  const { isOnboarding } = yield* select(selectPatientState);
  if (isOnboarding) yield* put(PatientTypes.setDisplayCommitmentScreen(true));
  const before = yield* readCoverage();
  const answers = yield* all(Object.fromEntries(codes.map((code, index) => [index, enrolWithEnrolmentCode(code)])));
  let accepted: Accepted[] = Object.values(answers).filter((answer) => answer !== null);
  if (accepted.length === 0) accepted = yield* gainedSince(before);
  if (accepted.length === 0) {
    const error = new Error('No codes were accepted');
    yield* put(PatientTypes.patientEnrolWithEnrolmentCodesFailure(error));
    if (throwOnError) throw error;
    return;
  }
  yield* showClaimed(accepted, invitation);
}

/** After a claim, members must not go back to these forms, which would refuse the same claim. */
const FINISHED = ['loading', 'claimAccessScreen', 'challengedEnrolmentUniqueId'];

function* showClaimed(accepted: Accepted[], invitation?: ChallengedInvitation): Routine {
  yield* all({ services: fetchPenwickV2User(), coverage: orLater(updateEligibilities) });
  yield* put(PatientTypes.patientEnrolWithEnrolmentCodesSuccess(accepted));
  yield* put(PatientTypes.challengedInvitationQueuePop(invitation));
  const open = FINISHED.includes(getCurrentRouteName() ?? '') ? replace : navigate;
  open('claimAccessSuccessScreen');
  // Runs separately, so that the member can claim the next coverage at once.
  yield* alongside(catchUpWithClaim);
}

function* catchUpWithClaim(): Routine {
  // Reads the member's services again, because they can appear some time after the enrolment.
  yield* orLater(fetchPenwickV2User);
  yield* runMemberWork('enrolled');
}

/** Uses the code from a link. If it is refused, the form keeps it, so that the member can try again. */
export function* enrolWithEnrolmentCodeDeeplink(code: string): Routine {
  navigate('loading');
  try {
    yield* enrolWithEnrolmentCodes({ codes: [code] }, { throwOnError: true });
  } catch {
    goOnTo('eligibilityClaimScreen', { code });
  }
}

/**
 * Enrols the member with all invitations that match their name and birth date. If there are none, it looks for
 * invitations that need more proof. Returns whether it has opened a screen; otherwise the gates continue.
 */
export function* unchallengedInvitationSearch(): Routine<boolean> {
  const searchedFrom = getCurrentRouteName();
  try {
    const api = yield* memberService();
    const { givenName, familyName, dateOfBirth } = yield* select(selectPatientProfile);
    const invitations = yield* call(
      api.unchallengedInvitationSearch,
      givenName,
      familyName,
      dateOfBirth,
      AppConfig.BRAND_ID,
    );
    if (invitations.length === 0) throw new Error('No invitations found');
    const codes = invitations.map(({ enrolment_code }) => enrolment_code);
    yield* enrolWithEnrolmentCodes({ codes }, { throwOnError: true });
    yield* put(PatientTypes.unchallengedInvitationSearchSuccess());
    return true;
  } catch {
    const hasOpened = yield* challengedInvitationSearch(searchedFrom);
    // Hides the spinner. Until here, another press would be ignored.
    yield* put(PatientTypes.unchallengedInvitationSearchFailure());
    return hasOpened;
  }
}

/** The invitations that match the member's family name and birth date, one for each employer. */
function* findEmployers(): Routine<ChallengedInvitation[]> {
  try {
    const api = yield* memberService();
    const { familyName, dateOfBirth } = yield* select(selectPatientProfile);
    const found = yield* call(api.challengedInvitationSearch, familyName, dateOfBirth, AppConfig.BRAND_ID);
    const employers = found.map(({ organization }) => organization?.id);
    return found.filter((_, index) => employers.indexOf(employers[index]) === index);
  } catch {
    return [];
  }
}

/** What an earlier search has claimed, if a new member went back from the loading screen and began again. */
function* claimedBefore(): Routine<Accepted[]> {
  const { isOnboarding, profile } = yield* select(selectPatientState);
  return isOnboarding ? yield* gainedSince(profile.eligibilityIntervals) : [];
}

/** Lets the member choose among the employers that have invited a person with their family name and birth date. */
function* challengedInvitationSearch(searchedFrom: string | undefined): Routine<boolean> {
  yield* put(PatientTypes.challengedInvitationSearchRequest());
  const { searchResult, claimed } = yield* all({ searchResult: findEmployers(), claimed: claimedBefore() });
  const isFound = searchResult.length > 0;
  yield* put(
    isFound ? PatientTypes.challengedInvitationSearchSuccess() : PatientTypes.challengedInvitationSearchFailure(),
  );
  if (claimed.length > 0) {
    yield* showClaimed(claimed);
    return true;
  }
  // Members who aren't new may have opened another screen in the meantime, and should stay there.
  const { isOnboarding } = yield* select(selectPatientState);
  if (!isOnboarding && getCurrentRouteName() !== searchedFrom) return true;
  if (!isFound) return yield* offerOtherWays();
  goOnTo('challengedEnrolmentsSearchScreen', { searchResult });
  return true;
}

function* offerOtherWays(): Routine<boolean> {
  const { isOnboarding } = yield* select(selectPatientState);
  const hasOtherWays = Boolean(AppConfig.SUPPORTED_CHALLENGED_ENROLMENT_METHOD);
  if (!isOnboarding) navigate(hasOtherWays ? 'eligibilityClaimScreen' : 'infoWarning_noInvitationsFound');
  else if (hasOtherWays) resetTo('eligibilityClaimScreen');
  return hasOtherWays || !isOnboarding;
}

/** Sends the answers to the employer's questions. If they are right, the service returns an enrolment code. */
export function* challengeInvitation({
  challenge,
  uniqueIdentifiers,
}: PatientAction<'challengeInvitationRequest'>): Routine {
  const before = yield* readCoverage();
  try {
    const { fields, fieldsOperation, challengeAttribute = '' } = challenge.challengeForm ?? {};
    const answers = uniqueIdentifiers.map((text, index) => transform(text.trim(), fields?.[index]?.operation));
    const api = yield* memberService();
    const { enrolment_code } = yield* call(api.challengeInvitation, challenge.id, {
      [challengeAttribute]: transform(answers, fieldsOperation),
    });
    if (!enrolment_code) throw new Error('No enrolment code in response');
    yield* enrolWithEnrolmentCodes({ codes: [enrolment_code] }, { throwOnError: true, invitation: challenge });
    yield* put(PatientTypes.challengeInvitationSuccess());
  } catch (error) {
    const gained = yield* gainedSince(before);
    if (gained.length > 0) yield* showClaimed(gained, challenge);
    yield* put(
      gained.length > 0 ? PatientTypes.challengeInvitationSuccess() : PatientTypes.challengeInvitationFailure(error),
    );
  }
}

export function* resendInvitation({ email, challengedInvitation }: PatientAction<'resendInvitationRequest'>): Routine {
  const form = getCurrentRouteName();
  try {
    const api = yield* memberService();
    yield* call(api.resendInvitation, email, AppConfig.BRAND_ID);
    yield* put(PatientTypes.resendInvitationSuccess());
    // If the member has skipped this invitation in the meantime, stay on the current screen.
    if (getCurrentRouteName() === form) navigate('checkEmail', { email, challengedInvitation });
  } catch (error) {
    yield* put(PatientTypes.resendInvitationFailure(error));
  }
}
