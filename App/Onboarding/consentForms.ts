import { consentUrl, guardianConsentUrl } from '../Core/UrlBuilders';
import type { FamilyMember } from '../Services/memberRecords';
import type { PatientProfile } from '../Session/state/patient';

/** "displayed": the member still has to accept. "not_applicable": the member is not this child's custodial parent. */
type ConsentAnswer = 'displayed' | 'accept' | 'not_applicable';

export type ConsentFormState = {
  member: PatientProfile | FamilyMember;
  uri: string;
  /** Whether the document has loaded. False and null both mean that it hasn't. */
  loaded: boolean | null;
  /** Null until the member has said whether they have custody. */
  state: ConsentAnswer | null;
};

/** A form for the member and one for each child in the family. */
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
