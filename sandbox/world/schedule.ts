import type { Appointment } from './appointments';
import type { Practitioner } from './careTeam';
import { profiles } from './content/profiles';
import { familyOf } from './families';
import type { Member } from './members';
import type { World } from './world';

const HALF_HOUR = 1_800_000;
const OPENS = 8;
const CLOSES = 19;

export type Slot = { practitioner: Practitioner; start: number; end: number };

/** All types of appointment that the care team offers. */
export const appointmentTypes = [...new Set(Object.values(profiles).flatMap((profile) => profile.appointmentTypes))];

/** Whether the practitioner works at this time. The pattern is fixed, so that free times stay the same. */
const worksAt = ({ id }: Practitioner, start: number) => ((start / HALF_HOUR) * 7 + id * 5) % 11 < 3;

const isTaken = ({ appointments, agenda }: World, { id }: Practitioner, start: number) =>
  agenda.takenByOthers.has(`${id} ${start}`) ||
  appointments.some(
    ({ practitionerId, status, start_at, end_at }) =>
      practitionerId === id && status === 'confirmed' && Date.parse(start_at) <= start && start < Date.parse(end_at),
  );

export const isFree = (world: World, practitioner: Practitioner, type: string, start: number) =>
  start > world.chat.clock.now() &&
  Boolean(profiles[practitioner.id]?.appointmentTypes.includes(type)) &&
  worksAt(practitioner, start) &&
  !isTaken(world, practitioner, start);

/**
 * How far the time zone of a moment such as "2030-05-01T00:00:00-04:00" is ahead of UTC. Null if the text is not a
 * moment with an offset.
 */
export function clockOf(moment: string | undefined): number | null {
  const [, sign, hours, minutes] = /T\d\d:\d\d:\d\d([+-])(\d\d):(\d\d)$/.exec(moment ?? '') ?? [];
  if (!sign || Number.isNaN(Date.parse(moment ?? ''))) return null;
  return (sign === '-' ? -1 : 1) * (Number(hours) * 60 + Number(minutes)) * 60_000;
}

/** Free times for a type of appointment, earliest first. Office hours apply in the member's time zone. */
export function freeSlots(world: World, type: string, from: number, until: number, clock: number): Slot[] {
  const slots: Slot[] = [];
  for (let start = Math.ceil(from / HALF_HOUR) * HALF_HOUR; start < until; start += HALF_HOUR) {
    const local = new Date(start + clock);
    const isSunday = local.getUTCDay() === 0;
    if (isSunday || local.getUTCHours() < OPENS || local.getUTCHours() >= CLOSES) continue;
    for (const practitioner of world.careTeam) {
      if (isFree(world, practitioner, type, start)) slots.push({ practitioner, start, end: start + HALF_HOUR });
    }
  }
  return slots;
}

/** A moment in the format of the services. */
export const moment = (time: number) => new Date(time).toISOString().replace('.000', '');

/** Marks a time as booked by another person. */
export const takeAway = ({ agenda }: World, { practitioner, start }: Slot) =>
  void agenda.takenByOthers.add(`${practitioner.id} ${start}`);

const UNDECIDED_MILLISECONDS = 30_000;

/** Takes away the last of these times after a while, as happens to members who hesitate. */
export function losesItsLast(world: World, slots: readonly Slot[]): void {
  const last = slots.at(-1);
  if (slots.length > 1 && last) world.chat.clock.later(UNDECIDED_MILLISECONDS, 'agenda', () => takeAway(world, last));
}

/** How far the member's clock is ahead of UTC. Until the device has sent it, the sandbox's own offset. */
export const clockOfMember = ({ agenda }: World, { id }: Member) =>
  agenda.clocks.get(id) ?? -new Date().getTimezoneOffset() * 60_000;

type Booking = { memberId: string; practitioner: Practitioner; type: string; start: number; episodeId: string };

export function bookAppointment({ appointments }: World, booking: Booking): Appointment {
  const id = 1 + Math.max(9000, ...appointments.map((one) => one.id));
  const appointment: Appointment = {
    id,
    memberId: booking.memberId,
    practitionerId: booking.practitioner.id,
    scheduleId: `hx-${id}`,
    episodeId: booking.episodeId,
    appointment_type: booking.type,
    status: 'confirmed',
    start_at: moment(booking.start),
    end_at: moment(booking.start + HALF_HOUR),
  };
  appointments.push(appointment);
  return appointment;
}

/** Whether the member may book and cancel for this person: themselves, or a child in their family. */
export const maySpeakFor = ({ families }: World, member: Member, id: string) =>
  id === member.id ||
  Boolean(familyOf(families, member)?.people.some((person) => person.id === id && person.type === 'child'));
