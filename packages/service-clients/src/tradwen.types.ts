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

/** A conversation between the member and the care team. Its chat channel has the same id. */
export type Episode = {
  id: string;
  /** A date, or milliseconds since 1970. Only some services send it. */
  created_at?: string | number;
  service_id?: string | null;
  health_issue_type_id?: Id | null;
  bot_status?: string | null;
  /** "in_progress" while the episode is open. Only lists contain it. */
  state?: string;
};

export type Appointment = {
  id: Id;
  /** For example "confirmed", "rescheduled" or "cancelled". */
  status?: string;
  start_at: string;
  end_at: string;
  appointment_type?: string;
  member?: { id: Id };
  /** Missing until a practitioner is assigned. */
  practitioner_emr_id?: Id;
  /** Missing if the appointment was not made in a conversation. */
  episode_id?: string | null;
  /** The same appointment in the scheduling service. */
  hx_appointment?: { id: string } | null;
};

/** Appointments of the member or a child, with their practitioners, who are found by `emr_id`. */
export type FamilyAppointments = {
  appointments?: Appointment[];
  practitioners?: { id?: Id; emr_id: Id; full_name?: string }[];
};
