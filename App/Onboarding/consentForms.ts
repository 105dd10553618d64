import { consentUrl, guardianConsentUrl } from '../Core/UrlBuilders';
import type { FamilyMember } from '../Services/memberRecords';
import type { PatientProfile } from '../Session/state/patient';

/** "displayed": to be read and confirmed; "not_applicable": the member is not this child's custodial parent. */
type ConsentAnswer = 'displayed' | 'accept' | 'not_applicable';

export type ConsentFormState = {
  member: PatientProfile | FamilyMember;
  uri: string;
  /** The document has come; false and null alike mean that it has not. */
  loaded: boolean | null;
  /** Null: the question of custody is open. */
  state: ConsentAnswer | null;
};

/** One for the member, then one for each child of the family. */
export function makeConsentForms(profile: PatientProfile, family: Record<string, FamilyMember>): ConsentFormState[] {
  const children = Object.values(family).filter(({ type }) => type === 'child');
  return [
    { member: profile, uri: consentUrl(), loaded: false, state: 'displayed' },
    ...children.map(
      (child): ConsentFormState => ({
        member: child,
        uri: guardianConsentUrl(profile.givenName, profile.familyName, child.givenName, child.familyName),
        loaded: null,
        state: null,
      }),
    ),
  ];
}

export const isAnswered = ({ state }: ConsentFormState) => state === 'accept' || state === 'not_applicable';
