import { fullName } from './members';
import type { World } from './world';

/** The member's name as other participants of a challenge see it, such as "Maya T.". */
export function boardName({ members }: World, memberId: string): string {
  const member = members.find(({ id }) => id === memberId);
  return member ? fullName(member).replace(/ (\S)\S*$/, ' $1.') : '';
}
