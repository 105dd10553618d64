import { path } from '@tessarin/http';
import type { Id } from './common.types';
import { clientOf, post, remove } from './endpoints';

/** The phones on which practitioners are called. Those of members register elsewhere. */
export class Nudgor extends clientOf({
  registerPractitionerDevice: (practitionerId: Id, device: object) =>
    post(path`/v1/practitioner/${practitionerId}/device`, device),
  deletePractitionerDevice: (practitionerId: Id) => remove(path`/v1/practitioner/${practitionerId}/device`),
}) {}
