import { path, type Query } from '@tessarin/http';
import type { Id } from './common.types';
import { type Call, clientOf, data, get, post } from './endpoints';

export * as PenwickV2Types from './penwickV2.types';

const holdsSomething = (request: Call<object | undefined>): Call<boolean> => ({
  ...request,
  read: (body) => Object.keys(request.read(body) ?? {}).length > 0,
});

/** The member service: who has coverage, through whom, and for what. */
export class PenwickV2 extends clientOf({
  getEligibilityRecords: (query?: Query) => get('/v2/eligibility_records', query),
  getUsers: (query?: Query) => get('/v2/users', query),
  getUser: (userId: Id) => get(path`/v2/users/${userId}`),
  getServices: () => get('/v2/services'),
  getUserEligibleIntervals: (userId: Id, query?: Query) => get(path`/v2/users/${userId}/eligible_intervals`, query),
  validateOrganizationEnrolmentCode: (organization_enrolment_code: string) =>
    holdsSomething(data(post('/v2/organizations/validate_enrolment_code', { organization_enrolment_code }))),
}) {}
