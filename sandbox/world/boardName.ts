import { fullName } from './members';
import type { World } from './world';

/** What other participants of a challenge read of a member: "Maya T.". */
export function boardName({ members }: World, memberId: string): string {
  const member = members.find(({ id }) => id === memberId);
  return member ? fullName(member).replace(/ (\S)\S*$/, ' $1.') : '';
}
