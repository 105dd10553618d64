import type { Appointment, FamilyAppointments } from '@tessarin/service-clients/tradwen.types';
import { clock } from '../Platform/clock';
import type { FamilyState } from '../Session/state/family';

type AppointmentPractitioner = {
  id?: string | number;
  emr_id?: string | number;
  full_name?: string;
  /** From the practitioner's profile. */
  job_title?: string;
  picture?: string;
};

export type MemberAppointment = Appointment & {
  practitioner?: AppointmentPractitioner;
};

/** The child who has the appointment; undefined if it is the member's own. */
export const childOf = ({ member }: MemberAppointment, family: FamilyState['members']) =>
  Object.values(family).find((person) => person?.type === 'child' && Number(person.id) === Number(member?.id));

/** Times without a zone are UTC. */
export const instantOf = (text: string) => Date.parse(/(Z|[+-]\d\d:?\d\d)$/i.test(text) ? text : `${text}Z`);

const HOUR = 3_600_000;

/** When the appointment is over. If the service gives no readable end, we assume an hour. */
export function endOf({ start_at, end_at }: Appointment): number {
  const end = instantOf(end_at);
  return Number.isNaN(end) ? instantOf(start_at) + HOUR : end;
}

/** An appointment without any readable time stays on the list: members must not lose sight of a consult. */
export const isOver = (appointment: Appointment, now = clock.now()): boolean => endOf(appointment) <= now;

/** Leaves out malformed entries, so that the others still appear. */
const recordsOf = <Entry extends object>(list: readonly Entry[] = []): readonly Entry[] =>
  Array.isArray(list) ? (list as Entry[]).filter((entry) => typeof entry === 'object' && entry !== null) : [];

/** A family's appointments, without cancelled and moved ones. An appointment that is under way counts as upcoming. */
export function normalizeAppointments(list?: readonly (FamilyAppointments | null)[] | null) {
  const now = clock.now();
  const all = (list ?? []).flatMap((group) => {
    const practitioners = recordsOf(group?.practitioners);
    return recordsOf(group?.appointments)
      .filter(({ status }) => status !== 'rescheduled' && status !== 'cancelled')
      .map(
        (appointment): MemberAppointment => ({
          ...appointment,
          practitioner: practitioners.find(({ emr_id }) => emr_id === appointment.practitioner_emr_id),
        }),
      );
  });
  const startOf = ({ start_at }: MemberAppointment) => instantOf(start_at) || Number.POSITIVE_INFINITY;
  return {
    past: all.filter((appointment) => isOver(appointment, now)),
    upcoming: all
      .filter((appointment) => !isOver(appointment, now))
      .sort((one, other) => startOf(one) - startOf(other)),
  };
}
