import type { Shaped } from '@tessarin/shape';
import type { ValueOf } from './common.types';
import type { appointment, episode, familyAppointments } from './tradwen';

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
export type Episode = Shaped<typeof episode>;

/** Appointments of the member or a child, with their practitioners, who are found by `emr_id`. */
export type FamilyAppointments = Shaped<typeof familyAppointments>;
export type Appointment = Shaped<typeof appointment>;
