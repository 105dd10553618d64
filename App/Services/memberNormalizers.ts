import { AppConfig } from '../Config/AppConfig';
import { device } from '../Platform/device';
import { camelCaseKeys } from './camelCaseKeys';
import type {
  BilingualText,
  ChallengedInvitation,
  ChallengeField,
  ChallengeForm,
  Cobrand,
  EligibilityInterval,
  EligibilityRecord,
  EligibleServices,
  FamilyMember,
  FamilyPermissions,
  HealthResource,
  Organization,
  UserV2,
  UserV2Eligibilities,
  WireCard,
} from './memberRecords';

/** From the member service's records to the app's. A record that lacks a part must not cost the member all the others. */

export type WireUser = {
  health_resources?: object[] | null;
  content_tags?: { name: string }[] | null;
  credit_card?: WireCard | null;
  /** By brand, then by service. */
  eligible_services?: Record<string, EligibleServices> | null;
  cobrands?: Cobrand[] | null;
};

type WireOrganization = {
  id: string;
  name: string;
  brand_id?: string;
  display_name?: BilingualText | null;
  care_team_notes?: unknown;
  forced_mfa?: boolean;
  forced_mobile_session_inactivity?: boolean;
};

export type WireEligibilityRecord = { id: string; participant_id?: string | null; organization: WireOrganization };

export type WireInterval = {
  id: string;
  plan_id?: string | null;
  start_date?: string | null;
  end_date?: string | null;
  status: string;
  eligibility_record?: WireEligibilityRecord | null;
};

type WireChallengeField = Pick<ChallengeField, 'label' | 'hint' | 'type' | 'operation'> & {
  info_tip?: ChallengeField['infoTip'];
  required_error?: BilingualText;
  invalid_error?: BilingualText;
};

type WireChallengeForm = Pick<ChallengeForm, 'title' | 'body'> & {
  fields?: WireChallengeField[];
  fields_operation?: string;
  challenge_attribute?: string;
};

export type WireInvitation = { id: string; challenge_form?: WireChallengeForm; organization?: WireOrganization };

type Link = {
  href?: string;
  meta?: { methods?: string[]; post_info?: { url: string; fields: Record<string, string> } };
};
export type Links = Record<string, Link | null | undefined>;
export type Relationships = { family?: { data?: { id?: string } | null } };

export type WireFamilyMember = {
  id: string;
  attributes?: {
    email?: string | null;
    first_name?: string | null;
    last_name?: string | null;
    preferred_name?: string | null;
    pronouns?: string | null;
    gender_identity?: string | null;
    gender_identity_description?: string | null;
    birthdate?: string | null;
    picture?: string | null;
    type?: string;
    auth_id?: string | null;
  };
  links?: Links;
  relationships?: Relationships;
};

export function normalizeUserV2(user: WireUser): UserV2 {
  const eligibleServices = user.eligible_services?.[AppConfig.BRAND_ID] ?? {};
  return {
    healthResources: camelCaseKeys(user.health_resources ?? []) as HealthResource[],
    contentTags: (user.content_tags ?? []).map(({ name }) => name),
    creditCard: user.credit_card ?? null,
    eligibleServices,
    eligibleBrands: Object.keys(user.eligible_services ?? {}),
    // A service that says nothing of the family is open to it.
    hasFamilyAccess: Object.values(eligibleServices).some((service) => service?.family_access !== 'none'),
    cobrands: user.cobrands ?? [],
  };
}

export const normalizeOrganization = (organization: WireOrganization): Organization => ({
  id: organization.id,
  name: organization.name,
  displayName: {
    en: organization.display_name?.en || organization.name,
    fr: organization.display_name?.fr || organization.name,
  },
  careTeamNotes: organization.care_team_notes,
  forcedMfa: organization.forced_mfa,
  forcedSessionInactivity: organization.forced_mobile_session_inactivity,
});

export const normalizeEligibilityRecord = (record: WireEligibilityRecord): EligibilityRecord => ({
  id: record.id,
  participantId: record.participant_id,
  organization: normalizeOrganization(record.organization),
});

/** What an organisation asks of its members holds under every brand; the coverage shown is this brand's alone. */
export function normalizeUserV2Eligibilities(intervals: WireInterval[]): UserV2Eligibilities {
  const active = intervals.filter(({ status }) => status === 'active');
  return {
    isMfaRequired: active.some((interval) => interval.eligibility_record?.organization?.forced_mfa),
    isForcedSessionInactivityRequired:
      device.platform !== 'web' &&
      active.some((interval) => interval.eligibility_record?.organization?.forced_mobile_session_inactivity),
    eligibilityIntervals: intervals.flatMap(({ eligibility_record, ...interval }): EligibilityInterval[] =>
      eligibility_record?.organization?.brand_id === AppConfig.BRAND_ID
        ? [
            {
              id: interval.id,
              planId: interval.plan_id,
              startDate: interval.start_date,
              endDate: interval.end_date,
              status: interval.status,
              eligibilityRecord: normalizeEligibilityRecord(eligibility_record),
            },
          ]
        : [],
    ),
  };
}

export function normalizeFamilyMember({ id, attributes = {}, links }: WireFamilyMember): FamilyMember {
  const methods = links?.self?.meta?.methods;
  return {
    id,
    email: attributes.email,
    givenName: attributes.first_name,
    familyName: attributes.last_name,
    preferredName: attributes.preferred_name,
    pronouns: attributes.pronouns,
    genderIdentity: attributes.gender_identity,
    genderIdentityDescription: attributes.gender_identity_description,
    birthdate: attributes.birthdate,
    picture: attributes.picture,
    type: attributes.type ?? '',
    authId: attributes.auth_id,
    healthcardUrl: links?.healthcard?.href,
    permissions:
      methods && ((['delete', 'put'] as const).find((method) => methods.includes(method)) ?? ('none' as const)),
  };
}

export function normalizeFamilyPermissions(links?: Links): FamilyPermissions {
  const permission = (name: string) => (links?.[name]?.meta?.methods?.includes('post') ? 'create' : 'read');
  return { children: permission('children'), dependents: permission('dependents') };
}

export const normalizeChallengeForm = (form: WireChallengeForm): ChallengeForm => ({
  title: form.title,
  body: form.body,
  fields: form.fields?.map((field) => ({
    label: field.label,
    hint: field.hint,
    infoTip: field.info_tip,
    requiredError: field.required_error,
    invalidError: field.invalid_error,
    type: field.type,
    operation: field.operation,
  })),
  fieldsOperation: form.fields_operation,
  challengeAttribute: form.challenge_attribute,
});

export const normalizeChallengedInvitation = (invitation: WireInvitation): ChallengedInvitation => ({
  id: invitation.id,
  challengeForm: invitation.challenge_form && normalizeChallengeForm(invitation.challenge_form),
  organization: invitation.organization && normalizeOrganization(invitation.organization),
});
