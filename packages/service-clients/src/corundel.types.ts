import type { Id, ValueOf } from './common.types';

export const ApptType = { FOLLOW_UP: 'follow_up', APPT: 'appt', UNKNOWN: 'unknown' } as const;
export type ApptType = ValueOf<typeof ApptType>;

export const DocumentType = { FILE: 'file', REFERRAL: 'referral' } as const;
export type DocumentType = ValueOf<typeof DocumentType>;

export * as V2 from './corundelV2.types';

/** Asks for free times with these practitioners, or with all suitable ones if the list is empty. */
export type TimeslotQuery = {
  practitioner_ids: Id[];
  /** The chosen day, with the device's UTC offset. */
  start_at: string;
  type: string;
  /** "CA-" followed by the province. */
  location_code: string;
  language_code?: string | null;
};

export type Timeslot = { ih_practitioner_user_id: number; start_at: string; until_at: string; ih_service_id: number };

export type TimeslotBooking = {
  patient_id: Id;
  episode_id: string;
  ih_practitioner_user_id: number;
  start_at: string;
  ih_service_id: number;
  title?: string;
  guardian_id: number;
};
