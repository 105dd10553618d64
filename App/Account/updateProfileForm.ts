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

/** Fields that are not shown keep what the record knows, and are sent with it. */
export const toForm = (profile: PatientProfile): UpdateProfileForm => ({
  preferredName: profile.preferredName ?? '',
  pronouns: profile.pronouns ?? '',
  genderIdentity: profile.genderIdentity ?? null,
  genderIdentityDescription: profile.genderIdentityDescription ?? '',
  jurisdiction: profile.residesIn ?? null,
  phoneNumber: profile.phoneNumber ?? '',
  preferredLanguage: profile.preferred_language || onlyLanguage() || null,
});

/** A field that was empty and still is says nothing, and is left out. */
const written = (text: string, before: string | null | undefined) => text.trim() || (before ? '' : undefined);

export const describesItself = (form: Pick<UpdateProfileForm, 'genderIdentity'>) =>
  form.genderIdentity === 'prefer_to_self_identify';

export const toPatient = (form: UpdateProfileForm, before: PatientProfile): MemberFields => ({
  preferredName: written(form.preferredName, before.preferredName),
  pronouns: written(form.pronouns, before.pronouns),
  residesIn: form.jurisdiction,
  genderIdentity: form.genderIdentity,
  genderIdentityDescription: describesItself(form) ? form.genderIdentityDescription.trim() : null,
  phoneNumber: form.phoneNumber.replace(/\D/g, ''),
  preferred_language: form.preferredLanguage,
});
