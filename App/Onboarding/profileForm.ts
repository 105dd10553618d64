import { AppConfig } from '../Config/AppConfig';
import type { MemberFields, PatientProfile } from '../Session/state/patient';

type YesNo = 'yes' | 'no' | null;

export type ProfileForm = {
  firstName: string;
  lastName: string;
  dateOfBirth: string;
  province: string | null;
  phoneNumber: string;
  preferredLanguage: string | null;
  preferredNameRadio: YesNo;
  preferredName: string | null;
  pronounsRadio: YesNo;
  pronouns: string | null;
};

const onlyLanguage = () => (AppConfig.SUPPORTED_LANGUAGES.length === 1 ? AppConfig.SUPPORTED_LANGUAGES[0] : null);

/** Fills the form from the member's record. Fields that are not shown keep these values and are sent with the rest. */
export const toForm = (profile: PatientProfile): ProfileForm => ({
  firstName: profile.givenName ?? '',
  lastName: profile.familyName ?? '',
  dateOfBirth: profile.dateOfBirth ?? '',
  province: profile.residesIn ?? null,
  phoneNumber: profile.phoneNumber ?? '',
  preferredLanguage: profile.preferred_language || onlyLanguage() || null,
  preferredNameRadio: profile.preferredName ? 'yes' : null,
  preferredName: profile.preferredName ?? null,
  pronounsRadio: profile.pronouns ? 'yes' : null,
  pronouns: profile.pronouns ?? null,
});

const trimmed = (text: string | null) => text?.trim() ?? null;

export const toProfile = (form: ProfileForm): MemberFields => ({
  givenName: form.firstName.trim(),
  preferredName: form.preferredNameRadio === 'no' ? null : trimmed(form.preferredName),
  pronouns: form.pronounsRadio === 'no' ? null : trimmed(form.pronouns),
  familyName: form.lastName.trim(),
  dateOfBirth: form.dateOfBirth,
  residesIn: form.province,
  phoneNumber: form.phoneNumber.replace(/\D/g, ''),
  preferred_language: form.preferredLanguage,
});
