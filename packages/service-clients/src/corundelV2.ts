import { path } from '@tessarin/http';
import type { Id } from './common.types';
import { type Call, clientOf, data, get, patch, post, put, remove } from './endpoints';

const first = (request: Call<unknown[] | undefined>): Call<unknown> => ({
  ...request,
  read: (body) => request.read(body)?.[0],
});

/** The second version of the scheduling service, for clinic staff. */
export class CorundelV2 extends clientOf({
  getPractitionerWeekSchedule: (practitionerId: Id, selected_date: string) =>
    data(get(path`/v2/practitioner/${practitionerId}/schedule/week`, { selected_date })),
  getScheduleGroups: () => get('/v2/schedule_groups'),
  getPatientAppointments: (patientId: Id, status?: string, offset?: number, limit?: number) =>
    get(path`/v2/patient/${patientId}/appointments`, { status, offset, limit }),
  getGroupSchedule: (groupId: Id, date: string) => get(path`/v2/schedule/group/${groupId}`, { date }),
  getPharmacy: (pharmacyId: Id) => data(get(path`v2/pharmacy/${pharmacyId}`)),
  getPatientNotes: (patientId: Id) => data(get(path`/v2/patient/${patientId}/notes`)),
  createPatientNote: (patientId: Id, note: object) => data(post(path`/v2/patient/${patientId}/notes`, note)),
  updatePatientNote: (patientId: Id, noteId: Id, note: object) =>
    data(put(path`/v2/patient/${patientId}/notes/${noteId}`, note)),
  deletePatientNote: (patientId: Id, noteId: Id) => remove(path`/v2/patient/${patientId}/notes/${noteId}`),
  getPatientMedicalProfile: (patientId: Id) => data(get(path`v2/patient/${patientId}/medical-profile`)),
  updatePatientMedicalHistory: (patientId: Id, history: object) =>
    data(put(path`v2/patient/${patientId}/medical_history`, history)),
  updatePatientMedications: (patientId: Id, medications: object) =>
    data(put(path`v2/patient/${patientId}/medications`, medications)),
  updatePatientAllergies: (patientId: Id, allergies: object) =>
    data(put(path`v2/patient/${patientId}/allergies`, allergies)),
  updateAppointmentStatus: (appointmentId: Id, status: object) =>
    data(post(path`v2/appointment/${appointmentId}/status`, status)),
  getPractitionerMapping: (practitionerId: Id) => data(get(path`v2/practitioner/${practitionerId}/mapping`)),
  updatePractitionerMapping: (qel_id: Id, email: string) =>
    first(data(post('v2/practitioner/mapping', { practitioners: [{ qel_id, email }] }))),
  createAppointment: (appointment: object) => data(post('/v2/appointment', appointment)),
  editAppointment: (appointmentId: Id, changes: object) => data(patch(path`/v2/appointment/${appointmentId}`, changes)),
  createDraftAppointment: (draft: object) => data(post('/v2/appointment/draft', draft)),
  updateDraftAppointment: (draftId: Id, draft: object) => data(put(path`/v2/appointment/draft/${draftId}`, draft)),
  deleteDraftAppointment: (draftId: Id) => remove(path`/v2/appointment/draft/${draftId}`),
  uploadDocCenterFile: (patientId: Id, documentId: Id, description: string) =>
    data(post(path`/v2/patient/${patientId}/doc-center/${documentId}/uploadfile`, { description })),
}) {}
