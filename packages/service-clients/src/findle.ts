import { path } from '@tessarin/http';
import { record, text } from '@tessarin/shape';
import type { Id } from './common.types';
import { clientOf, put } from './endpoints';

export type Position = { latitude: number; longitude: number };

const province = { administrativeAreaLevel1: text };
/**
 * The province is either at the top level or among the attributes. It is missing if the position is in no known
 * province.
 */
const memberLocation = record({}, { ...province, Attributes: record({}, province) });

const pathOf = (memberId: Id) => path`/members/${memberId}/location`;

class FindleClient extends clientOf({
  setUserLocation: (memberId: Id, { latitude, longitude }: Position) => ({
    ...put(pathOf(memberId), { latitude, longitude }),
    read: memberLocation,
  }),
  setUserLocationNotShared: (memberId: Id) => put(pathOf(memberId), { shared: false }),
}) {}

/** Finds the member's province, which decides who may treat them. */
export const Findle = {
  create: (token: string | null, baseURL: string) => new FindleClient(token, baseURL),
};
