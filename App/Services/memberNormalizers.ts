import {
  anything,
  flag,
  id,
  type Listed,
  listOf,
  read,
  record,
  type Shape,
  type Shaped,
  tableOf,
  text,
  textOrNumber,
} from '@tessarin/shape';
import { AppConfig } from '../Config/AppConfig';
import { device } from '../Platform/device';
import { camelCaseKeys } from './camelCaseKeys';
import type {
  ChallengedInvitation,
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
} from './memberRecords';

/** Converts the member service's records for the app. One incomplete record must not hide all the others. */

const bilingual = record({}, { en: text, fr: text });

export const wireCard = record(
  { last_4_digits: id, expiration_month: textOrNumber, expiration_year: textOrNumber },
  { cardholder_name: text },
);

/** A service that is listed is available to the member, even if its details are invalid. */
const eligibleService: Shape<EligibleServices[string]> = (value) => record({}, { family_access: text })(value) ?? {};

/** Some services send the brand's record, others only its id. */
const cobrand: Shape<Cobrand> = (value) => record({ id })(value) ?? record({ id })({ id: value });

const wireUser = record(
  {},
  {
    health_resources: listOf(tableOf(anything)),
    content_tags: listOf(record({ name: text })),
    credit_card: wireCard,
    /** The keys are brand and service. */
    eligible_services: tableOf(tableOf(eligibleService)),
    cobrands: listOf(cobrand),
  },
);

const wireOrganization = record(
  { id, name: text },
  {
    brand_id: text,
    display_name: bilingual,
    care_team_notes: anything,
    forced_mfa: flag,
    forced_mobile_session_inactivity: flag,
  },
);

const wireEligibilityRecord = record({ id, organization: wireOrganization }, { participant_id: id });

const wireInterval = record(
  { id, status: text },
  { plan_id: id, start_date: text, end_date: text, eligibility_record: wireEligibilityRecord },
);

const wireChallengeForm = record(
  {},
  {
    title: bilingual,
    body: bilingual,
    fields: listOf(
      record(
        {},
        {
          label: bilingual,
          hint: bilingual,
          info_tip: record({}, { title: bilingual, subtitle: bilingual, img: bilingual }),
          required_error: bilingual,
          invalid_error: bilingual,
          type: text,
          operation: text,
        },
      ),
    ),
    fields_operation: text,
    challenge_attribute: text,
  },
);

export const wireInvitation = record({ id }, { challenge_form: wireChallengeForm, organization: wireOrganization });

const links = tableOf(
  record(
    {},
    {
      href: text,
      meta: record({}, { methods: listOf(text), post_info: record({ url: text, fields: tableOf(text) }) }),
    },
  ),
);

type Links = Shaped<typeof links>;

const relationships = record({}, { family: record({}, { data: record({ id }) }) });

/** Null means that the person has been invited and has no account yet. */
const accountId: Shape<string | null> = (value) => (value === null ? null : id(value));

export const wireFamilyMember = record(
  { id },
  {
    attributes: record(
      {},
      {
        email: text,
        first_name: text,
        last_name: text,
        preferred_name: text,
        pronouns: text,
        gender_identity: text,
        gender_identity_description: text,
        birthdate: text,
        picture: text,
        type: text,
        auth_id: accountId,
      },
    ),
    links,
    relationships,
  },
);

export const wireFamily = record({}, { data: listOf(wireFamilyMember), links, relationships });

export function normalizeUserV2(answer: unknown): Listed<UserV2> {
  const user = read(wireUser, answer);
  const eligibleServices = user.eligible_services?.[AppConfig.BRAND_ID] ?? {};
  return {
    healthResources: camelCaseKeys(user.health_resources ?? []) as HealthResource[],
    contentTags: (user.content_tags ?? []).map(({ name }) => name),
    creditCard: user.credit_card ?? null,
    eligibleServices,
    eligibleBrands: Object.keys(user.eligible_services ?? {}),
    // The family may use a service unless it says otherwise.
    hasFamilyAccess: Object.values(eligibleServices).some((service) => service?.family_access !== 'none'),
    cobrands: user.cobrands ?? [],
  };
}

const organizationOf = (organization: Shaped<typeof wireOrganization>): Listed<Organization> => ({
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

export const normalizeOrganization = (answer: unknown) => organizationOf(read(wireOrganization, answer));

const eligibilityRecordOf = (found: Shaped<typeof wireEligibilityRecord>): Listed<EligibilityRecord> => ({
  id: found.id,
  participantId: found.participant_id,
  organization: organizationOf(found.organization),
});

/** An organisation's security rules apply under every brand, but only this brand's coverage is shown. */
export function normalizeUserV2Eligibilities(answer: unknown): UserV2Eligibilities {
  const intervals = read(listOf(wireInterval), answer);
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
              eligibilityRecord: eligibilityRecordOf(eligibility_record),
            },
          ]
        : [],
    ),
  };
}

export function normalizeFamilyMember({
  id,
  attributes = {},
  links,
}: Shaped<typeof wireFamilyMember>): Listed<FamilyMember> {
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

const challengeFormOf = (form: Shaped<typeof wireChallengeForm>): Listed<ChallengeForm> => ({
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

export const normalizeChallengedInvitation = (
  invitation: Shaped<typeof wireInvitation>,
): Listed<ChallengedInvitation> => ({
  id: invitation.id,
  challengeForm: invitation.challenge_form && challengeFormOf(invitation.challenge_form),
  organization: invitation.organization && organizationOf(invitation.organization),
});
