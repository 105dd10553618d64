import type { FastifyRequest } from 'fastify';
import { memberOf, needToken } from '../bearer';
import { bodyOf, listOf, textOf } from '../query';
import { refuse } from '../refuse';
import type { Service } from '../sandbox';
import type { Appointment } from '../world/appointments';
import { profiles } from '../world/content/profiles';
import { bookAppointment, clockOf, freeSlots, isFree, losesItsLast, maySpeakFor, moment } from '../world/schedule';

const WITH_CHOICE_OF_PROVIDER = ['eap_mhs_initial', 'eap_mhs_fu'];

const notDisclosed = { id: 'not_disclosed', en: 'Prefer not to say', fr: 'Préfère ne pas le dire' };
const ATTRIBUTES = {
  genders: [
    { id: 'woman', en: 'Woman', fr: 'Femme' },
    { id: 'man', en: 'Man', fr: 'Homme' },
    { id: 'non_binary', en: 'Non-binary', fr: 'Non binaire' },
    notDisclosed,
  ],
  cultural_backgrounds: [
    { id: 'asian_and_pacific_islander', en: 'Asian and Pacific Islander', fr: 'Asiatique et des îles du Pacifique' },
    { id: 'black', en: 'Black', fr: 'Noire' },
    { id: 'caucasian', en: 'White', fr: 'Blanche' },
    { id: 'indigenous_peoples', en: 'Indigenous Peoples', fr: 'Peuples autochtones' },
    { id: 'latin_central_south_american', en: 'Latin, Central and South American', fr: 'Latino-américaine' },
    notDisclosed,
  ],
  additional_interests: [
    { id: 'lgbtqia2s_plus', en: '2SLGBTQIA+ communities', fr: 'Communautés 2ELGBTQIA+' },
    { id: 'neurodiversity', en: 'Neurodiversity', fr: 'Neurodiversité' },
    { id: 'trauma_informed_care', en: 'Trauma-informed care', fr: 'Soins tenant compte des traumatismes' },
    notDisclosed,
  ],
};

type Booking = {
  provider_id: number;
  start_at: string;
  appointment_type: string;
  episode_owner_id: number;
  member_id: number;
  episode_id: string;
};

const wireAppointment = ({ scheduleId, practitionerId, appointment_type, status, start_at, end_at }: Appointment) => ({
  id: scheduleId,
  provider_id: practitionerId,
  appointment_type,
  status,
  start_at,
  end_at,
});

/** Which of the member's wishes a provider meets. Undefined if the member has none. */
function matchingOf(providerId: number, wishes: string[]) {
  if (!wishes.length) return undefined;
  const { gender = '', backgrounds = [], interests = [] } = profiles[providerId] ?? {};
  const has = (wish: string) => [gender, ...backgrounds, ...interests].includes(wish);
  return { matched_attributes: wishes.filter(has), non_matched_attributes: wishes.filter((wish) => !has(wish)) };
}

/** Booking by provider: the providers, and their free times. */
export const horlix: Service = (app, sandbox) => {
  needToken(app, sandbox);

  app.get('/appointments/types', async () => ({
    data: WITH_CHOICE_OF_PROVIDER.map((appointment_type) => ({ appointment_type })),
  }));

  app.get('/providers/attributes', async () => ({ data: ATTRIBUTES }));

  app.get('/availabilities', async (request) => {
    const [from, until] = ['start_at', 'end_at'].map((name) => textOf(request, name));
    const clock = clockOf(from);
    if (!from || !until || clock === null || clockOf(until) === null) return refuse(400, 'start_at, end_at');
    if (!/^CA-[A-Z]{2}$/.test(textOf(request, 'location') ?? '')) refuse(400, 'location');
    sandbox.world.agenda.clocks.set(memberOf(request).id, clock);
    const providers = listOf(request, 'provider').map(Number);
    const wishes = ['genders', 'cultural_backgrounds', 'additional_interests'].flatMap((name) => listOf(request, name));
    const slots = freeSlots(
      sandbox.world,
      textOf(request, 'appointment_type') ?? '',
      Date.parse(from),
      Date.parse(until),
      clock,
    );
    losesItsLast(sandbox.world, slots);
    return {
      data: slots
        .filter(({ practitioner }) => !providers.length || providers.includes(practitioner.id))
        .map(({ practitioner, start, end }) => ({
          provider_id: practitioner.id,
          start_at: moment(start),
          end_at: moment(end),
          provider_matching_attributes: matchingOf(practitioner.id, wishes),
        })),
    };
  });

  app.post('/appointments', async (request, reply) => {
    const { world } = sandbox;
    const booking = (request.body ?? {}) as Booking;
    const practitioner = world.careTeam.find(({ id }) => id === booking.provider_id);
    const start = Date.parse(booking.start_at);
    if (!practitioner || !start) return refuse(400, 'not one of the offered times');
    if (typeof booking.episode_id !== 'string') refuse(400, 'episode_id');
    if (![booking.member_id, booking.episode_owner_id].every(Number.isInteger))
      refuse(400, 'member_id, episode_owner_id');
    const memberId = String(booking.member_id);
    if (!maySpeakFor(world, memberOf(request), memberId)) refuse(403, 'not of this family');
    const type = booking.appointment_type;
    if (!isFree(world, practitioner, type, start)) refuse(409, 'taken');
    const episodeId = booking.episode_id;
    const appointment = bookAppointment(world, { memberId, practitioner, type, start, episodeId });
    return reply.code(201).send({ data: wireAppointment(appointment) });
  });

  function asked(request: FastifyRequest): Appointment {
    const { id } = request.params as { id: string };
    // The app removes the first hyphen from an id that came with a prompt.
    const same = (one: string) => one.replace('-', '') === id.replace('-', '');
    const found = sandbox.world.appointments.find(({ scheduleId }) => same(scheduleId));
    if (!found || !maySpeakFor(sandbox.world, memberOf(request), found.memberId))
      return refuse(404, 'no such appointment');
    return found;
  }

  app.patch('/appointments/:id', async (request) => {
    const appointment = asked(request);
    const { status } = bodyOf<{ status: unknown }>(request);
    if (status !== 'cancelled') refuse(400, 'members can only cancel');
    appointment.status = 'cancelled';
    return { data: wireAppointment(appointment) };
  });
};
