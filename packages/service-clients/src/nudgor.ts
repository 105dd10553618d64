import { path } from '@tessarin/http';
import type { Id } from './common.types';
import { clientOf, post, remove } from './endpoints';

/** Registers the phones on which practitioners receive calls. Members' phones are registered elsewhere. */
export class Nudgor extends clientOf({
  registerPractitionerDevice: (practitionerId: Id, device: object) =>
    post(path`/v1/practitioner/${practitionerId}/device`, device),
  deletePractitionerDevice: (practitionerId: Id) => remove(path`/v1/practitioner/${practitionerId}/device`),
}) {}
