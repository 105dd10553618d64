import type { ValueOf } from './common.types';

export const EpisodeState = { ACTIVE: 'active', RESOLVED: 'resolved', PENDING: 'pending' } as const;
export type EpisodeState = ValueOf<typeof EpisodeState>;

export const CommunicationMethods = { audio: 'audio', video: 'video', chat: 'chat', ccq: 'ccq' } as const;
export type CommunicationMethods = ValueOf<typeof CommunicationMethods>;

export const ReminderStatus = { COMPLETED: 'completed', INCOMPLETE: 'incomplete', CANCELLED: 'cancelled' } as const;
export type ReminderStatus = ValueOf<typeof ReminderStatus>;

export const BotStatus = { ACTIVE: 'active', PAUSED: 'paused', INACTIVE: 'inactive' } as const;
export type BotStatus = ValueOf<typeof BotStatus>;

export const PractitionerStatus = {
  NONE: 'no_status',
  READY: 'ready',
  BREAK: 'break',
  ADMIN: 'admin',
  AV_ENCOUNTER: 'on_audio_video_call',
  CHAT_ENCOUNTER: 'on_chat',
} as const;
export type PractitionerStatus = ValueOf<typeof PractitionerStatus>;

export const EncounterStatus = {
  PLANNED: 'planned',
  CREATED: 'created',
  REQUESTED: 'requested',
  INPROGRESS: 'inProgress',
  REVIEW: 'review',
  COMPLETED: 'completed',
  CANCELLED: 'cancelled',
} as const;
export type EncounterStatus = ValueOf<typeof EncounterStatus>;

export const Sex = { FEMALE: 'F', MALE: 'M' } as const;
export type Sex = ValueOf<typeof Sex>;

export const GenderIdentity = {
  FEMALE: 'female',
  I_DONT_KNOW: 'i_dont_know',
  MALE: 'male',
  NON_BINARY: 'non_binary',
  PREFER_NOT_TO_DISCLOSE: 'prefer_not_to_disclose',
  PREFER_TO_SELF_IDENTIFY: 'prefer_to_self_identify',
  TWO_SPIRIT: 'two_spirit',
} as const;
export type GenderIdentity = ValueOf<typeof GenderIdentity>;

export const TaskStatus = { TO_DO: 'TO_DO', DONE: 'DONE' } as const;
export type TaskStatus = ValueOf<typeof TaskStatus>;

export enum TaskPriority {
  CRITICAL = 1,
  HIGH = 2,
  NORMAL = 3,
}

export const QuestionnaireType = {
  GAD7: 'GAD7',
  PHQ4: 'PHQ4',
  PHQ9: 'PHQ9',
  WBI: 'WBI',
  WSAS: 'WSAS',
  STRESS_ASSESSMENT: 'STRESS_ASSESSMENT',
  CAGE_AID: 'CAGE-AID',
} as const;
export type QuestionnaireType = ValueOf<typeof QuestionnaireType>;

export const PropertyTypes = {
  QUESTIONNAIRE: 'questionnaire',
  ALLERGIES: 'allergies',
  MEDICATIONS: 'medications',
  MEDICAL_HISTORY: 'medical_history',
} as const;
export type PropertyTypes = ValueOf<typeof PropertyTypes>;

export const StructuredMedicationStatus = {
  ACTIVE: 'active',
  INACTIVE: 'inactive',
  STOPPED: 'stopped',
  CANCELLED: 'cancelled',
} as const;
export type StructuredMedicationStatus = ValueOf<typeof StructuredMedicationStatus>;

export const StructuredMedicationComputedStatus = { ACTIVE: 'active' } as const;
export type StructuredMedicationComputedStatus = ValueOf<typeof StructuredMedicationComputedStatus>;
