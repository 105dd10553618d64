import type { Id, ValueOf } from './common.types';

export const ParticipantType = { MEMBER: 'member', PRACTITIONER: 'practitioner', CLINIC: 'clinic' } as const;
export type ParticipantType = ValueOf<typeof ParticipantType>;

export const MessageType = {
  TEXT: 'text',
  CALL: 'call',
  CAREPLAN: 'careplan',
  CHARGE: 'charge',
  ATTACHMENT: 'attachment',
  QUESTION: 'question',
  ANSWER: 'answer',
} as const;
export type MessageType = ValueOf<typeof MessageType>;

/** A conversation of the member with the care team. Its id is that of its chat channel too. */
export type Episode = {
  id: string;
  /** A date, or milliseconds since the epoch. Only some services tell it. */
  created_at?: string | number;
  service_id?: string | null;
  health_issue_type_id?: Id | null;
  bot_status?: string | null;
  /** "in_progress" while the episode is open; only in lists. */
  state?: string;
};

export type Appointment = {
  id: Id;
  /** "confirmed", "rescheduled", "cancelled" and others. */
  status?: string;
  start_at: string;
  end_at: string;
  appointment_type?: string;
  member?: { id: Id };
  /** Absent as long as nobody is chosen. */
  practitioner_emr_id?: Id;
  /** Absent when the appointment was not made in a conversation. */
  episode_id?: string | null;
  /** The same appointment in the provider scheduling service. */
  hx_appointment?: { id: string } | null;
};

/** Appointments of the member or of a child, and the practitioners whom they name by `emr_id`. */
export type FamilyAppointments = {
  appointments?: Appointment[];
  practitioners?: { id?: Id; emr_id: Id; full_name?: string }[];
};
