import { today } from './days';
import type { Employer } from './employers';
import type { Member } from './members';
import type { World } from './world';

export type EnrolmentRefusal = 'enrolment_code_not_found' | 'enrolment_code_used';

function offerOf({ employers, invitations }: World, code: string) {
  const typed = code.trim().toLowerCase();
  const invitation = invitations.find(({ enrolmentCode }) => enrolmentCode === typed);
  const employer = employers.find(({ accessCode, organization }) =>
    invitation ? organization.id === invitation.employerId : accessCode === typed,
  );
  return { invitation, employer };
}

export const isKnownCode = (world: World, code: string) => Boolean(offerOf(world, code).employer);

/** Covers a member with the employer of this code. An invitation works once, an access code once for each member. */
export function enrol(world: World, member: Member, code: string): Employer | EnrolmentRefusal {
  const { invitation, employer } = offerOf(world, code);
  if (!employer) return 'enrolment_code_not_found';
  const employerId = employer.organization.id;
  if (invitation?.isClaimed || member.coverage.some((coverage) => coverage.employerId === employerId)) {
    return 'enrolment_code_used';
  }
  if (invitation) invitation.isClaimed = true;
  member.coverage.push({
    id: `coverage-${world.newId()}`,
    employerId,
    participantId: `P-${member.id}`,
    startDate: today(),
    endDate: null,
    status: 'active',
  });
  return employer;
}
