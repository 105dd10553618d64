import { path } from '@tessarin/http';
import type { Id } from './common.types';
import type { Timeslot, TimeslotBooking, TimeslotQuery } from './corundel.types';
import { CorundelV2 } from './corundelV2';
import { clientOf, data, get, post, put } from './endpoints';

/** The scheduling service: when practitioners are free, and appointments with them. */
export class Corundel extends clientOf({
  getAvailableAppointments: (query: TimeslotQuery) => get<{ data?: Timeslot[] }>('/appointments/availabilities', query),
  bookAppointment: (booking: TimeslotBooking) => post<Record<string, unknown>>('/appointments', booking),

  getPatient: (patientId: Id) => get(path`/patients/${patientId}`),
  getAppointmentTypes: () => get('/appointments/appointment_types'),
  linkOrCreatePatient: (patient: object) => post('/patients', patient),
  updatePatient: (patientId: Id, patient: object) => put(path`/patients/${patientId}`, patient),
  getPatientDocuments: (patientId: Id) => data(get(path`/patients/${patientId}/documents`)),
  getReferral: (patientId: Id, documentId: Id) =>
    get<ArrayBuffer>(path`/patients/${patientId}/documents/${documentId}`, undefined, { binary: true, timeout: 20000 }),
  getAppointments: (patientId: Id, limit = 5, offset = 0) =>
    get(path`/patients/${patientId}/appointments`, { limit, offset }),
  getScheduleTypes: () => get('/schedule/types'),
}) {
  static readonly V2 = CorundelV2;
}
