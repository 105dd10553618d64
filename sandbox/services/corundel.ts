import { memberOf, needToken } from '../bearer';
import { listOf, textOf } from '../query';
import { refuse } from '../refuse';
import type { Service } from '../sandbox';
import { DAY_MS } from '../world/days';
import {
  appointmentTypes,
  bookAppointment,
  clockOf,
  freeSlots,
  isFree,
  losesItsLast,
  maySpeakFor,
  moment,
} from '../world/schedule';
import { answerEmpty } from './emptyAnswers';

const NEVER_CALLED = `
  GET /patients/:patientId
  GET /appointments/appointment_types
  POST /patients
  PUT /patients/:patientId
  GET /patients/:patientId/documents
  GET /patients/:patientId/documents/:documentId
  GET /patients/:patientId/appointments
  GET /schedule/types
  GET /v2/practitioner/:practitionerId/schedule/week
  GET /v2/schedule_groups
  GET /v2/patient/:patientId/appointments
  GET /v2/schedule/group/:groupId
  GET /v2/pharmacy/:pharmacyId
  GET /v2/patient/:patientId/notes
  POST /v2/patient/:patientId/notes
  PUT /v2/patient/:patientId/notes/:noteId
  DELETE /v2/patient/:patientId/notes/:noteId
  GET /v2/patient/:patientId/medical-profile
  PUT /v2/patient/:patientId/medical_history
  PUT /v2/patient/:patientId/medications
  PUT /v2/patient/:patientId/allergies
  POST /v2/appointment/:appointmentId/status
  GET /v2/practitioner/:practitionerId/mapping
  POST /v2/practitioner/mapping
  POST /v2/appointment
  PATCH /v2/appointment/:appointmentId
  POST /v2/appointment/draft
  PUT /v2/appointment/draft/:draftId
  DELETE /v2/appointment/draft/:draftId
  POST /v2/patient/:patientId/doc-center/:documentId/uploadfile`;

type Booking = {
  patient_id: string | number;
  episode_id: string;
  ih_practitioner_user_id: number;
  start_at: string;
  ih_service_id: number;
  guardian_id: number;
};

/** This service has a number for each type of appointment. */
const serviceIdOf = (type: string) => 11 + appointmentTypes.indexOf(type);

/** Booking by time: the free times on a day, and booking one of them. */
export const corundel: Service = (app, sandbox) => {
  needToken(app, sandbox);
  answerEmpty(app, NEVER_CALLED);

  app.get('/appointments/availabilities', async (request) => {
    const from = textOf(request, 'start_at');
    const clock = clockOf(from);
    const type = textOf(request, 'type');
    if (!from || clock === null) return refuse(400, 'start_at');
    if (!type) return refuse(400, 'type');
    if (!/^CA-[A-Z]{2}$/.test(textOf(request, 'location_code') ?? '')) refuse(400, 'location_code');

    const asked = listOf(request, 'practitioner_ids');
    const start = Date.parse(from);
    // The app stores the whole answer under the requested day, so it must not contain times of the next one.
    const endOfDay = (Math.floor((start + clock) / DAY_MS) + 1) * DAY_MS - clock;
    sandbox.world.agenda.clocks.set(memberOf(request).id, clock);
    const free = freeSlots(sandbox.world, type, start, endOfDay, clock).filter(
      ({ practitioner: { id, emrId } }) => !asked.length || asked.some((one) => [id, emrId].includes(Number(one))),
    );
    // Each time is offered once, whichever clinician is free.
    const slots = free.filter(({ start }, index) => free.findIndex((one) => one.start === start) === index);
    losesItsLast(sandbox.world, slots);
    return {
      data: slots.map((slot) => ({
        ih_practitioner_user_id: slot.practitioner.emrId,
        start_at: moment(slot.start),
        until_at: moment(slot.end),
        ih_service_id: serviceIdOf(type),
      })),
    };
  });

  app.post('/appointments', async (request, reply) => {
    const { world } = sandbox;
    const booking = (request.body ?? {}) as Booking;
    const memberId = String(booking.patient_id);
    const practitioner = world.careTeam.find(({ emrId }) => emrId === booking.ih_practitioner_user_id);
    const type = appointmentTypes.find((one) => serviceIdOf(one) === booking.ih_service_id);
    const start = Date.parse(booking.start_at);
    if (!practitioner || !type || !start) return refuse(400, 'not one of the offered times');
    if (typeof booking.episode_id !== 'string') refuse(400, 'episode_id');
    if (!Number.isInteger(booking.guardian_id)) refuse(400, 'guardian_id');
    if (!maySpeakFor(world, memberOf(request), memberId)) refuse(403, 'not of this family');
    if (!isFree(world, practitioner, type, start)) refuse(409, 'taken');

    const appointment = bookAppointment(world, { memberId, practitioner, type, start, episodeId: booking.episode_id });
    return reply.code(201).send({ data: { id: appointment.id } });
  });
};
