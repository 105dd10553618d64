import type { Tokens } from './world/accounts';
import type { Member } from './world/members';
import type { World } from './world/world';

/** For tests: a member who is known to exist. */
export function memberWith({ members }: World, id: string): Member {
  const member = members.find((one) => one.id === id);
  if (!member) throw new Error(`no member ${id}`);
  return member;
}

/** For tests: signs a member in without the sign-in page. */
export const signIn = (world: World, memberId: string, clientId = 'test'): Tokens =>
  world.accounts.signIn(memberWith(world, memberId), clientId);
