import { profiles } from './content/profiles';
import type { Episode } from './episodes';
import { languageOf, type Member } from './members';
import type { World } from './world';

/** A completed consult with the practitioner's advice, which the app shows as a care plan. */
export type Encounter = {
  id: number;
  memberId: string;
  episodeId: string;
  practitionerId: number;
  endedAt: number;
  /** The main concern. */
  reason: string;
  /** The advice. */
  note: string;
};

const HALF_HOUR = 1_800_000;

type Written = Pick<Encounter, 'practitionerId' | 'reason' | 'note'>;

/** Called when a practitioner ends a consult. The care-plan post in the conversation contains this id. */
export function finishConsult({ encounters }: World, { id, memberId }: Episode, written: Written): Encounter {
  const encounter = { id: 301 + encounters.length, memberId, episodeId: id, endedAt: Date.now(), ...written };
  encounters.push(encounter);
  return encounter;
}

/** The member's consults in the format of the core-data service. */
export const encountersOf = ({ encounters, careTeam }: World, member: Member) =>
  encounters
    .filter(({ memberId }) => memberId === member.id)
    .map(({ id, episodeId, practitionerId, endedAt, reason, note }) => {
      const practitioner = careTeam.find((one) => one.id === practitionerId);
      return {
        id,
        status: 'completed',
        episode_id: episodeId,
        patient_id: member.id,
        practitioner_id: practitionerId,
        practitioner: practitioner && {
          id: practitionerId,
          givenName: practitioner.givenName,
          familyName: practitioner.familyName,
          mainSpecialization: profiles[practitionerId]?.jobTitle[languageOf(member)],
          picture: practitioner.picture,
        },
        start_time: new Date(endedAt - HALF_HOUR).toISOString(),
        end_time: new Date(endedAt).toISOString(),
        is_open: false,
        reason,
        note,
        careplans: [],
        diagnostic_orders: [],
        medication_orders: [],
        rtc_session: null,
      };
    });
