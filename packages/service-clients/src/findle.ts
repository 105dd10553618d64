import { path } from '@tessarin/http';
import type { Id } from './common.types';
import { clientOf, put } from './endpoints';

export type Position = { latitude: number; longitude: number };

/** The province is named at the top or among the attributes. Nothing at all: the position lies in no known place. */
export type MemberLocation =
  { administrativeAreaLevel1?: string; Attributes?: { administrativeAreaLevel1?: string } } | undefined;

const pathOf = (memberId: Id) => path`/members/${memberId}/location`;

class FindleClient extends clientOf({
  setUserLocation: (memberId: Id, { latitude, longitude }: Position) =>
    put<MemberLocation>(pathOf(memberId), { latitude, longitude }),
  setUserLocationNotShared: (memberId: Id) => put(pathOf(memberId), { shared: false }),
}) {}

/** Where the member is, which decides who may treat them. */
export const Findle = {
  create: (token: string | null, baseURL: string) => new FindleClient(token, baseURL),
};
