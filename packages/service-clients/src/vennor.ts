import { path } from '@tessarin/http';
import type { Id } from './common.types';
import { clientOf, get } from './endpoints';

const version = 'v1';

/** The member's progress in the iCBT programmes. */
export class Vennor extends clientOf({
  getMemberProfile: (memberId: Id) => get(path`/api/${version}/members/${memberId}/profile`),
}) {
  static readonly version = version;
}
