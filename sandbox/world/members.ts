import type { Employer } from './employers';

/** A period in which an employer covers the member. */
export type Coverage = {
  id: string;
  employerId: string;
  participantId: string;
  startDate: string;
  endDate: string | null;
  status: 'active' | 'inactive';
};

export type Card = {
  cardholder_name: string;
  last_4_digits: string;
  expiration_month: number;
  expiration_year: number;
  /** Whether the bank refuses payments with this card. */
  declined?: boolean;
};

/** The member's data in the core-data service, with that service's field names. */
export type MemberRecord = {
  given_name: string | null;
  preferred_name: string | null;
  pronouns: string | null;
  family_name: string | null;
  /** "1990-04-02" */
  date_of_birth: string | null;
  phone_number: string | null;
  /** "ON" */
  resides_in: string | null;
  sex: string | null;
  gender_identity: string | null;
  gender_identity_description: string | null;
  preferred_language: 'en' | 'fr' | null;
  has_consented: boolean;
  profile_setup_status: 'new' | 'prefilled' | 'complete';
  picture: string | null;
};

export type Preferences = Partial<
  Record<
    'brand_new_content' | 'challenge_updates' | 'habit_reminders' | 'important_announcements' | 'wbi_reminders',
    boolean
  >
>;

/** All data about a person, from all services. */
export type Member = {
  /** The same in all services. Only digits, because bookings send it as a number. */
  id: string;
  email: string;
  /** Null if the person only signs in through an employer. */
  password: string | null;
  emailVerified: boolean;
  /** The employer's sign-in for this account, and whether the member has linked it. */
  singleSignOn: { connection: string; email: string; linked: boolean } | null;
  /** With 'asked', the next sign-in sets up the second factor. */
  secondFactor: 'off' | 'asked' | 'on';
  /** Browsers for which the member has answered whether they are public. */
  devices: { device_id: string; is_public: boolean }[];
  /** Whether the provider refuses this member even with the right password. */
  isTurnedAway: boolean;
  record: MemberRecord;
  /** Whether the member has chosen the language of the record, which is otherwise that of the sign-in. */
  hasChosenLanguage: boolean;
  coverage: Coverage[];
  card: Card | null;
  preferences: Preferences;
  /** Null if the member doesn't share it. */
  location: { latitude: number; longitude: number } | null;
  emailChange: { address: string; token: string; expires: number } | null;
  emailChangesAsked: number;
};

export type MemberChanges = Partial<Omit<Member, 'record'>> & { record?: Partial<MemberRecord> };

/** A person who has just signed up, and has answered none of the app's questions. */
export const newMember = (id: string, { record, ...changes }: MemberChanges): Member => ({
  id,
  email: `member${id}@courriel.example`,
  password: null,
  emailVerified: false,
  singleSignOn: null,
  secondFactor: 'off',
  devices: [],
  isTurnedAway: false,
  hasChosenLanguage: false,
  coverage: [],
  card: null,
  preferences: { challenge_updates: true, habit_reminders: true, important_announcements: true, wbi_reminders: false },
  location: null,
  emailChange: null,
  emailChangesAsked: 0,
  ...changes,
  record: {
    given_name: null,
    preferred_name: null,
    pronouns: null,
    family_name: null,
    date_of_birth: null,
    phone_number: null,
    resides_in: null,
    sex: null,
    gender_identity: null,
    gender_identity_description: null,
    preferred_language: null,
    has_consented: false,
    profile_setup_status: 'new',
    picture: null,
    ...record,
  },
});

/** Compares texts as people type them, ignoring capitals and surrounding spaces. */
export const sameText = (one = '', other = '') => one.trim().toLowerCase() === other.trim().toLowerCase();

/** The account with this email address and a password. An employer's sign-in may have the same address. */
export const accountWithEmail = (members: Member[], email: string) =>
  members.find((member) => member.password !== null && sameText(member.email, email));

export const isEmailTaken = (members: Member[], email: string) =>
  members.some((member) => sameText(member.email, email));

export const languageOf = (member: Member) => member.record.preferred_language ?? 'en';

export const fullName = ({ record, email }: Member) =>
  [record.given_name, record.family_name].filter(Boolean).join(' ') || email;

/** The employers that currently cover a member. */
export const employersOf = (member: Member, employers: Employer[]) =>
  employers.filter(({ organization }) =>
    member.coverage.some(({ employerId, status }) => status === 'active' && employerId === organization.id),
  );
