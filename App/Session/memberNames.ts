import { AppConfig } from '../Config/AppConfig';
import type { PatientProfile } from './state/patient';

type Name = string | null | undefined;

const withPronouns = (name: string, pronouns: Name, showPronouns?: boolean) =>
  showPronouns && pronouns ? `${name} (${pronouns})` : name;

/** The member's preferred first name, or else their legal one. */
export function getNameDisplay(
  givenName?: Name,
  preferredName?: Name,
  pronouns?: Name,
  showPronouns?: boolean,
  familyName?: Name,
): { hasPreferredName: boolean; nameDisplay: string | null } {
  const name = [preferredName || givenName, familyName].filter(Boolean).join(' ');
  return { hasPreferredName: Boolean(preferredName), nameDisplay: withPronouns(name, pronouns, showPronouns) || null };
}

/** The member in the form in which conversations list their participants. */
export function getPatientMember(profile: PatientProfile, messagingUserId: string | null, showPronouns?: boolean) {
  const { givenName, preferredName, familyName, pronouns, picture } = profile;
  const name = getNameDisplay(givenName, preferredName).nameDisplay;
  return {
    id: messagingUserId,
    first_name: name,
    last_name: familyName,
    nickname: withPronouns(`${name ?? ''} ${familyName ?? ''}`, pronouns, showPronouns),
    avatar_url: picture,
    props: { picture },
  };
}

/** Only in Canada, care depends on the province. */
export const getShouldProvideProvince = (): boolean => AppConfig.REGION === 'CA';
