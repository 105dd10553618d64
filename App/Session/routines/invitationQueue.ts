import { navigate, replace } from '../../Navigation/navigation';
import { type Routine, select } from '../../Store/effects';
import { resetTo } from '../goOnTo';
import { CLAIM_ACCESS } from '../invitations';
import { selectPatientState } from '../state/patient';
import { navigateToGeolocationCheck } from './gates';

/** Opens the screen for the next invitation that the member has chosen, or the next step after the last one. */
export function* challengedInvitationQueueNext(): Routine {
  const { challengedInvitationQueue, isOnboarding } = yield* select(selectPatientState);
  const [challengedInvitation] = challengedInvitationQueue;
  if (challengedInvitation?.id === CLAIM_ACCESS) return navigate('eligibilityClaimScreen');
  if (challengedInvitation?.challengeForm?.fields?.length) {
    // `replace` opens a new screen, so that the form for the next invitation is empty.
    return replace('challengedEnrolmentUniqueId', { challengedInvitation });
  }
  if (challengedInvitation) return navigate('invitationEmail', { challengedInvitation });
  if (isOnboarding) yield* navigateToGeolocationCheck();
  else resetTo('tabbar');
}
