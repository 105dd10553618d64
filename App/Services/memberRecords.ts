/** The member service's records, after the conversion for the app. */

export type BilingualText = { en?: string | null; fr?: string | null };

export type Organization = {
  id: string;
  name: string;
  displayName: { en: string; fr: string };
  careTeamNotes?: unknown;
  forcedMfa?: boolean;
  forcedSessionInactivity?: boolean;
};

export type EligibilityRecord = { id: string; participantId?: string | null; organization: Organization };

/** A period of coverage. */
export type EligibilityInterval = {
  id: string;
  planId?: string | null;
  startDate?: string | null;
  endDate?: string | null;
  /** "active" for a current period. */
  status: string;
  eligibilityRecord: EligibilityRecord;
};

/** The services that the member may use. The keys are service ids. */
export type EligibleServices = Record<string, { family_access?: string; [field: string]: unknown }>;

export type HealthResource = { type?: string; [field: string]: unknown };
export type Cobrand = { id: string };

/** A payment card, as the service sends it. */
export type WireCard = {
  /** Optional for members. */
  cardholder_name?: string;
  last_4_digits: string;
  expiration_month: string | number;
  expiration_year: string | number;
};

export type UserV2 = {
  healthResources: HealthResource[];
  contentTags: string[];
  creditCard: WireCard | null;
  eligibleServices: EligibleServices;
  eligibleBrands: string[];
  hasFamilyAccess: boolean;
  cobrands: Cobrand[];
};

export type UserV2Eligibilities = {
  isMfaRequired: boolean;
  isForcedSessionInactivityRequired: boolean;
  eligibilityIntervals: EligibilityInterval[];
};

export type ChallengeField = {
  label?: BilingualText;
  hint?: BilingualText;
  infoTip?: { title?: BilingualText; subtitle?: BilingualText; img?: BilingualText };
  requiredError?: BilingualText;
  invalidError?: BilingualText;
  type?: string;
  /** How the typed text is changed before the app sends it. */
  operation?: string;
};

export type ChallengeForm = {
  title?: BilingualText;
  body?: BilingualText;
  fields?: ChallengeField[];
  fieldsOperation?: string;
  /** The name under which the app sends the answer. */
  challengeAttribute?: string;
};

/** An invitation for which the member must prove that they are the person invited. */
export type ChallengedInvitation = { id: string; challengeForm?: ChallengeForm; organization?: Organization };

export type FamilyMember = {
  id: string;
  email?: string | null;
  givenName?: string | null;
  familyName?: string | null;
  preferredName?: string | null;
  pronouns?: string | null;
  genderIdentity?: string | null;
  genderIdentityDescription?: string | null;
  birthdate?: string | null;
  picture?: string | null;
  /** "guardian" for an adult, "child" for a child. */
  type: string;
  authId?: string | null;
  healthcardUrl?: string | null;
  permissions?: 'delete' | 'put' | 'none';
};

export type FamilyPermissions = { children: 'create' | 'read'; dependents: 'create' | 'read' };

/** The reason for a refusal. `status` is a text such as "400"; use `code` to tell refusals apart. */
export type JsonApiError = { status?: string | number; code?: string; title?: string; detail?: string };
