import { DAY_MS } from './days';
import { familyOf } from './families';
import type { Member } from './members';
import type { World } from './world';

/** A booked consult for a member or a child. */
export type Appointment = {
  id: number;
  memberId: string;
  practitionerId: number;
  /** The id in the schedule, which is needed to cancel. */
  scheduleId: string;
  episodeId: string | null;
  appointment_type: string;
  status: 'confirmed' | 'cancelled' | 'rescheduled' | 'visit_completed';
  start_at: string;
  end_at: string;
};

export type Agenda = {
  /** How far each member's device is ahead of UTC, if known. */
  clocks: Map<string, number>;
  /** Times that others have booked, such as "501 1893456000000" (the practitioner's id and the start). */
  takenByOthers: Set<string>;
};

const HALF_HOUR = 1_800_000;
/** For most members, who live around Toronto. */
export const EASTERN_HOURS = -5;

function appointment(id: number, days: number, hour: number, rest: Partial<Appointment>): Appointment {
  const start = new Date(Date.now() + days * DAY_MS).setUTCHours(hour - EASTERN_HOURS, 0, 0, 0);
  return {
    id,
    memberId: '7001',
    practitionerId: 501,
    scheduleId: `hx-${id}`,
    episodeId: null,
    appointment_type: 'pc_initial_short',
    status: 'confirmed',
    start_at: new Date(start).toISOString(),
    end_at: new Date(start + HALF_HOUR).toISOString(),
    ...rest,
  };
}

export const createAppointments = (): Appointment[] => [
  appointment(9001, 2, 10, {}),
  appointment(9002, 6, 15, { memberId: '7202', practitionerId: 505 }),
  appointment(9003, -20, 13, { practitionerId: 503, status: 'visit_completed' }),
];

/** The member's and the family's appointments, in the groups that the member gateway uses. */
export function appointmentsOf({ appointments, families, careTeam }: World, member: Member) {
  const people = familyOf(families, member)?.people.filter(({ type }) => type === 'child') ?? [];
  const ids = [member.id, ...people.map(({ id }) => id)];
  const found = appointments.filter(({ memberId }) => ids.includes(memberId));
  if (found.length === 0) return [];
  return [
    {
      appointments: found.map(({ memberId, practitionerId, scheduleId, episodeId, ...others }) => ({
        ...others,
        member: { id: Number(memberId) },
        episode_id: episodeId,
        practitioner_emr_id: careTeam.find(({ id }) => id === practitionerId)?.emrId,
        hx_appointment: { id: scheduleId },
      })),
      practitioners: careTeam.map(({ id, emrId, givenName, familyName }) => ({
        id,
        emr_id: emrId,
        full_name: `${givenName} ${familyName}`,
      })),
    },
  ];
}
