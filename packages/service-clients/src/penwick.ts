import { path } from '@tessarin/http';
import type { Id } from './common.types';
import { clientOf, data, get, post, remove } from './endpoints';
import { PenwickV2 } from './penwickV2';

const resource = (type: string, attributes: object) => ({ data: { type, attributes } });

/** Keeps the date as it was written, so that a birthday doesn't shift with the time zone. */
const dayOf = (date: Date | string) =>
  typeof date === 'string'
    ? date.slice(0, 10)
    : [date.getFullYear(), date.getMonth() + 1, date.getDate()].map((part) => String(part).padStart(2, '0')).join('-');

/** The member service: charges and families. */
export class Penwick extends clientOf({
  searchUsers: (filter: string) => get('/v1/users', { filter }),
  createUserCharge: (userId: Id, amount: number, description: string, episode_id?: Id) =>
    data(
      post(
        path`/v1/users/${userId}/charges`,
        resource('charge', { amount, description, meta: episode_id ? { episode_id } : undefined }),
      ),
    ),
  deleteUserCharge: (chargeId: Id, reason: string) =>
    data(remove(path`/v1/charges/${chargeId}`, undefined, { body: resource('charge', { reason }) })),
  getUserCharges: (userId: Id) => data(get(path`/v1/users/${userId}/charges`)),
  getFamilyMembers: (userId: Id) => data(get(path`/v1/users/${userId}/family_members`)),
  createFamilyDependent: (userId: Id, attributes: object, type = 'guardian') =>
    data(post(path`/v1/users/${userId}/family_members`, resource('family_member', { ...attributes, type }))),
  createFamilyChild: (userId: Id, { birthdate, ...attributes }: { birthdate?: Date | string }) =>
    data(
      post(
        path`/v1/users/${userId}/children`,
        resource('child', { ...attributes, birthdate: birthdate && dayOf(birthdate) }),
      ),
    ),
}) {
  static readonly V2 = PenwickV2;
}
