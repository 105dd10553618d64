import { path } from '@tessarin/http';
import { record, text } from '@tessarin/shape';
import type { Id } from './common.types';
import { clientOf, put } from './endpoints';

export type Position = { latitude: number; longitude: number };

const province = { administrativeAreaLevel1: text };
/** The province is named at the top or among the attributes. Nothing at all: the position lies in no known place. */
const memberLocation = record({}, { ...province, Attributes: record({}, province) });

const pathOf = (memberId: Id) => path`/members/${memberId}/location`;

class FindleClient extends clientOf({
  setUserLocation: (memberId: Id, { latitude, longitude }: Position) => ({
    ...put(pathOf(memberId), { latitude, longitude }),
    read: memberLocation,
  }),
  setUserLocationNotShared: (memberId: Id) => put(pathOf(memberId), { shared: false }),
}) {}

/** Where the member is, which decides who may treat them. */
export const Findle = {
  create: (token: string | null, baseURL: string) => new FindleClient(token, baseURL),
};
