import type { ValueOf } from './common.types';

export const AppointmentStatus = {
  REQUESTED: 'requested',
  PROVIDER_REQUESTED: 'provider_requested',
  CONFIRMED: 'confirmed',
  ACTION_REQUIRED: 'action_required',
  NO_SHOW: 'no_show',
  ARRIVED: 'arrived',
  IN_ROOM: 'in_room',
  BEING_SEEN: 'being_seen',
  VISIT_COMPLETED: 'visit_completed',
  NOTE_SIGNED: 'note_signed',
  CANCELLED: 'cancelled',
  REJECTED: 'rejected',
  BOOKED: 'booked',
  RESCHEDULED: 'rescheduled',
  TRIAGE: 'triage',
} as const;
export type AppointmentStatus = ValueOf<typeof AppointmentStatus>;
