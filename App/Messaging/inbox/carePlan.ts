import { timeAgo } from '../../I18n/dates';
import type { NamedPractitioner } from '../practitionerDisplay';
import type { Encounter } from '../state/records';

/** A practitioner's notes for the member after a consult. */
export type CarePlan = Encounter & {
  practitioner?: (NamedPractitioner & { id?: string | number; mainSpecialization?: string; picture?: string }) | null;
  /** When the consult ended. */
  endTime?: string | null;
  /** The main concern. */
  reason?: string | null;
  /** The recommendations. */
  note?: string | null;
};

/** How long ago the consult was. The service sends times in UTC, not always marked as such. */
export const ageOf = ({ endTime }: CarePlan): string => (endTime ? timeAgo(endTime) : '');
