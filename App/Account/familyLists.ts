import type { FamilyMember } from '../Services/memberRecords';

type Members = Record<string, FamilyMember>;

/** Children, and adults who have an account, without the member. */
export const getRegisteredMembers = (members: Members, selfId: string | undefined): FamilyMember[] =>
  Object.values(members).filter(
    (member) => member?.type === 'child' || (member && member.authId !== null && String(member.id) !== String(selfId)),
  );

/** Adults who haven't accepted their invitation yet: their `authId` is null. If it is missing, nothing is known. */
export const getInvitedMembers = (members: Members): FamilyMember[] =>
  Object.values(members).filter((member) => member?.authId === null && member.type === 'guardian');
