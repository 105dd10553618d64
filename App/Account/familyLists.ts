import type { FamilyMember } from '../Services/memberRecords';

type Members = Record<string, FamilyMember>;

/** Children, and adults who have an account. The member is not among them. */
export const getRegisteredMembers = (members: Members, selfId: string | undefined): FamilyMember[] =>
  Object.values(members).filter(
    (member) => member?.type === 'child' || (member && member.authId !== null && String(member.id) !== String(selfId)),
  );

/** Adults who have not answered yet. Only an empty account id says so: one that is left out says nothing. */
export const getInvitedMembers = (members: Members): FamilyMember[] =>
  Object.values(members).filter((member) => member?.authId === null && member.type === 'guardian');
