import type { Coverage, MemberChanges, MemberRecord } from './members';

/** A person to sign in as, and what you see with this account. */
export type Person = {
  id: string;
  name: string;
  email: string;
  /** Null if the person signs in only through the employer. */
  password: string | null;
  road: { en: string; fr: string };
  member: MemberChanges;
};

export const PASSWORD = 'Lakeside-2030';

const coveredBy = (employer: string): Coverage => ({
  id: `coverage-${employer}`,
  employerId: `org-${employer}`,
  participantId: 'P-4821',
  startDate: '2024-01-01',
  endDate: null,
  status: 'active',
});

/** The answers to all questions that the app asks after signing in. Members with these go directly to Today. */
const settled: Partial<MemberRecord> = {
  phone_number: '5145550134',
  resides_in: 'QC',
  has_consented: true,
  profile_setup_status: 'complete',
};

type Told = Omit<MemberChanges, 'record' | 'email'> & {
  born: string;
  french?: boolean;
  record?: Partial<MemberRecord>;
};

function person(id: number, name: string, email: string, road: Person['road'], told: Told): Person {
  const { born, french = false, record, ...changes } = told;
  const [given_name = '', ...family] = name.split(' ');
  const password = changes.password === undefined ? PASSWORD : changes.password;
  return {
    id: String(id),
    name,
    email,
    password,
    road,
    member: {
      emailVerified: true,
      ...changes,
      email,
      password,
      record: {
        given_name,
        family_name: family.join(' '),
        date_of_birth: born,
        preferred_language: french ? 'fr' : 'en',
        profile_setup_status: 'prefilled',
        ...record,
      },
    },
  };
}

const atFernhill = (email: string, linked = false) => ({ connection: 'fernhill-foods', email, linked });

export const people: Person[] = [
  person(
    7001,
    'Maya Tremblay',
    'maya@courriel.example',
    {
      en: 'Settled in: coverage, family, a card on file',
      fr: 'Bien installée : couverture, famille, carte au dossier',
    },
    {
      born: '1988-03-14',
      coverage: [coveredBy('fernhill')],
      card: { cardholder_name: 'Maya Tremblay', last_4_digits: '4242', expiration_month: 4, expiration_year: 2031 },
      location: { latitude: 45.53, longitude: -73.6 },
      record: { ...settled, pronouns: 'she/her', sex: 'female', gender_identity: 'female' },
    },
  ),
  person(
    7002,
    'Liam Bouchard',
    'liam@courriel.example',
    { en: 'Has just signed up, without coverage', fr: 'Vient de s’inscrire, sans couverture' },
    {
      born: '1995-11-02',
      record: { given_name: null, family_name: null, date_of_birth: null, profile_setup_status: 'new' },
    },
  ),
  person(
    7003,
    'Chloé Gagnon',
    'chloe@courriel.example',
    { en: 'Invited by her employer, who knows her name', fr: 'Invitée par son employeur, qui connaît son nom' },
    { born: '1991-07-23', french: true },
  ),
  person(
    7004,
    'Ethan Roy',
    'ethan@courriel.example',
    {
      en: 'Invited by three employers: number 30417, certificate 9920, ethan.roy@boreal.example',
      fr: 'Invité par trois employeurs : numéro 30417, certificat 9920, ethan.roy@boreal.example',
    },
    { born: '1983-01-30' },
  ),
  person(
    7005,
    'Amélie Fortin',
    'amelie@courriel.example',
    {
      en: 'Must prove that an invitation is hers (employee number 48213)',
      fr: 'Doit prouver qu’une invitation est la sienne (numéro d’employé 48213)',
    },
    { born: '1979-09-09', french: true },
  ),
  person(
    7006,
    'Jack Morrison',
    'jack@courriel.example',
    { en: 'Has an access code from work: boreal-2030', fr: 'A un code d’accès de son travail : boreal-2030' },
    { born: '1969-05-17' },
  ),
  person(
    7007,
    'Sophie Lavoie',
    'sophie@courriel.example',
    { en: 'Is asked to consent for her two children too', fr: 'Doit aussi consentir pour ses deux enfants' },
    {
      born: '1986-12-01',
      french: true,
      coverage: [coveredBy('boreal')],
      record: { ...settled, has_consented: false },
    },
  ),
  person(
    7008,
    'Olivia Chen',
    'olivia@fernhill.example',
    {
      en: 'Signs in through Fernhill Foods; must link the account she already has',
      fr: 'Se connecte par Aliments Fernhill; doit lier le compte qu’elle a déjà',
    },
    { born: '1990-02-20', coverage: [coveredBy('fernhill')], record: settled },
  ),
  person(
    7009,
    'Noah Singh',
    'noah@fernhill.example',
    {
      en: 'Signs in through Fernhill Foods; has no coverage yet',
      fr: 'Se connecte par Aliments Fernhill; n’a pas encore de couverture',
    },
    { born: '1997-06-11', password: null, singleSignOn: atFernhill('noah@fernhill.example') },
  ),
  person(
    7010,
    'Zoé Pelletier',
    'zoe@fernhill.example',
    { en: 'Signs in through Fernhill Foods, all linked', fr: 'Se connecte par Aliments Fernhill, tout est lié' },
    {
      born: '1992-04-04',
      french: true,
      password: null,
      singleSignOn: atFernhill('zoe@fernhill.example', true),
      coverage: [coveredBy('fernhill')],
      record: settled,
    },
  ),
  person(
    7011,
    'Lucas Wright',
    'lucas@courriel.example',
    {
      en: 'Has not verified his address; the link is at /mailbox',
      fr: 'N’a pas vérifié son adresse; lien sous /mailbox',
    },
    { born: '1999-08-26', emailVerified: false },
  ),
  person(
    7012,
    'Emma Côté',
    'emma@courriel.example',
    { en: 'Her employer demands a second factor', fr: 'Son employeur exige un deuxième facteur' },
    { born: '1985-10-19', coverage: [coveredBy('pinecrest')], record: settled },
  ),
  person(
    7013,
    'William Nadeau',
    'william@courriel.example',
    { en: 'Is signed out after hours without use (phones)', fr: 'Déconnecté après des heures sans usage (téléphones)' },
    { born: '1974-03-03', french: true, coverage: [coveredBy('saint-aubin')], record: settled },
  ),
  person(
    7014,
    'Charlotte Hughes',
    'charlotte@courriel.example',
    { en: 'Covered under another brand only', fr: 'Couverte seulement sous une autre marque' },
    { born: '1981-07-07', coverage: [coveredBy('lakeshore')], record: settled },
  ),
  person(
    7015,
    'Samuel Bélanger',
    'samuel@courriel.example',
    { en: 'Back on a new device; has a second factor', fr: 'De retour sur un nouvel appareil; a un deuxième facteur' },
    {
      born: '1993-02-15',
      french: true,
      secondFactor: 'on',
      devices: [{ device_id: 'samuel-at-home', is_public: false }],
      coverage: [coveredBy('boreal')],
      record: settled,
    },
  ),
  person(
    7016,
    'Grace Okafor',
    'grace@courriel.example',
    { en: 'Is turned away although her password is right', fr: 'Refusée même si son mot de passe est bon' },
    { born: '1987-05-29', isTurnedAway: true },
  ),
  person(
    7031,
    'Nathan Leclerc',
    'nathan@courriel.example',
    { en: 'Work and life matters only, no medical care', fr: 'Travail et vie personnelle, sans soins médicaux' },
    { born: '1984-08-08', french: true, coverage: [coveredBy('port-alder')], record: settled },
  ),
  person(
    7032,
    'Isabelle Morin',
    'isabelle@courriel.example',
    { en: 'Has left her employer: her coverage has ended', fr: 'A quitté son employeur : sa couverture a pris fin' },
    {
      born: '1977-12-12',
      coverage: [{ ...coveredBy('fernhill'), endDate: '2029-06-30', status: 'inactive' }],
      record: settled,
    },
  ),
  person(
    7033,
    'Daniel Osei',
    'daniel@courriel.example',
    {
      en: 'Covered for physical health only, and under another brand too',
      fr: 'Couvert seulement pour la santé physique, et aussi sous une autre marque',
    },
    { born: '1990-10-05', coverage: [coveredBy('harbourview'), coveredBy('lakeshore')], record: settled },
  ),
  person(
    7041,
    'Rosalie Gauthier',
    'rosalie@courriel.example',
    {
      en: 'Has checked her well-being every other week for a year',
      fr: 'Fait le point sur son bien-être toutes les deux semaines depuis un an',
    },
    { born: '1989-04-18', coverage: [coveredBy('fernhill')], record: settled },
  ),
];

/** Olivia's second identity, from her employer's sign-in. It is not linked to her account yet. */
export const identities: { id: string; member: MemberChanges }[] = [
  {
    id: '7108',
    member: {
      email: 'olivia@fernhill.example',
      emailVerified: true,
      singleSignOn: atFernhill('olivia@fernhill.example'),
      record: { given_name: 'Olivia', family_name: 'Chen', profile_setup_status: 'prefilled' },
    },
  },
];
