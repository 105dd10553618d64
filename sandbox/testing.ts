import type { Tokens } from './world/accounts';
import type { Member } from './world/members';
import type { World } from './world/world';

/** For tests: somebody of whom they know that they are there. */
export function memberWith({ members }: World, id: string): Member {
  const member = members.find((one) => one.id === id);
  if (!member) throw new Error(`no member ${id}`);
  return member;
}

/** For tests: signs a member in without any page. */
export const signIn = (world: World, memberId: string, clientId = 'test'): Tokens =>
  world.accounts.signIn(memberWith(world, memberId), clientId);
