import { AppConfig } from '../Config/AppConfig';
import type { MemberFields, PatientProfile } from '../Session/state/patient';

export type UpdateProfileForm = {
  preferredName: string;
  pronouns: string;
  genderIdentity: string | null;
  genderIdentityDescription: string;
  jurisdiction: string | null;
  phoneNumber: string;
  preferredLanguage: string | null;
};

const onlyLanguage = () => (AppConfig.SUPPORTED_LANGUAGES.length === 1 ? AppConfig.SUPPORTED_LANGUAGES[0] : null);

export const toForm = (profile: PatientProfile): UpdateProfileForm => ({
  preferredName: profile.preferredName ?? '',
  pronouns: profile.pronouns ?? '',
  genderIdentity: profile.genderIdentity ?? null,
  genderIdentityDescription: profile.genderIdentityDescription ?? '',
  jurisdiction: profile.residesIn ?? null,
  phoneNumber: profile.phoneNumber ?? '',
  preferredLanguage: profile.preferred_language || onlyLanguage() || null,
});

export const describesItself = (form: Pick<UpdateProfileForm, 'genderIdentity'>) =>
  form.genderIdentity === 'prefer_to_self_identify';

const toPatient = (form: UpdateProfileForm): MemberFields => ({
  preferredName: form.preferredName.trim(),
  pronouns: form.pronouns.trim(),
  residesIn: form.jurisdiction,
  genderIdentity: form.genderIdentity,
  genderIdentityDescription: describesItself(form) ? form.genderIdentityDescription.trim() : null,
  phoneNumber: form.phoneNumber.replace(/\D/g, ''),
  preferred_language: form.preferredLanguage,
});

/** Only the fields that the member has changed: the others may have been changed on another device in the meantime. */
export function changesOf(form: UpdateProfileForm, opened: UpdateProfileForm): MemberFields {
  const before = new Map(Object.entries(toPatient(opened)));
  return Object.fromEntries(Object.entries(toPatient(form)).filter(([name, value]) => value !== before.get(name)));
}
