import type { Employer } from './employers';

/** One stretch of coverage by an employer. */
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
  /** The bank refuses to pay with it. */
  declined?: boolean;
};

/** What the core-data service keeps of a member, under its own names. */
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

/** Everything that the services know of one person, whichever of them asks. */
export type Member = {
  /** The same in every service. Digits only: bookings send it as a number. */
  id: string;
  email: string;
  /** None for somebody who only ever signs in through an employer. */
  password: string | null;
  emailVerified: boolean;
  /** An employer's sign-in that leads here, and whether the member has agreed to that. */
  singleSignOn: { connection: string; email: string; linked: boolean } | null;
  /** Once asked for, the next sign-in sets the second factor up. */
  secondFactor: 'off' | 'asked' | 'on';
  /** Browsers that need not be asked again whether others use them. */
  devices: { device_id: string; is_public: boolean }[];
  /** The provider turns them away although the password is right. */
  isTurnedAway: boolean;
  record: MemberRecord;
  coverage: Coverage[];
  card: Card | null;
  preferences: Preferences;
  /** Null: not shared. */
  location: { latitude: number; longitude: number } | null;
  emailChange: { address: string; token: string; expires: number } | null;
  emailChangesAsked: number;
};

export type MemberChanges = Partial<Omit<Member, 'record'>> & { record?: Partial<MemberRecord> };

/** Somebody who has just signed up: the app still has everything to ask. */
export const newMember = (id: string, { record, ...changes }: MemberChanges): Member => ({
  id,
  email: `member${id}@courriel.example`,
  password: null,
  emailVerified: false,
  singleSignOn: null,
  secondFactor: 'off',
  devices: [],
  isTurnedAway: false,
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

/** As people type it: blanks around it and capitals make no difference. */
export const sameText = (one = '', other = '') => one.trim().toLowerCase() === other.trim().toLowerCase();

/** The account that an address and a password open. Single sign-on may know the same address beside it. */
export const accountWithEmail = (members: Member[], email: string) =>
  members.find((member) => member.password !== null && sameText(member.email, email));

export const isEmailTaken = (members: Member[], email: string) =>
  members.some((member) => sameText(member.email, email));

export const languageOf = (member: Member) => member.record.preferred_language ?? 'en';

export const fullName = ({ record, email }: Member) =>
  [record.given_name, record.family_name].filter(Boolean).join(' ') || email;

/** The employers that cover a member now. */
export const employersOf = (member: Member, employers: Employer[]) =>
  employers.filter(({ organization }) =>
    member.coverage.some(({ employerId, status }) => status === 'active' && employerId === organization.id),
  );
