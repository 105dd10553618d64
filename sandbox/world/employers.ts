type Bilingual = { en: string; fr: string };

/** An employer, and what it covers for its staff. */
export type Employer = {
  organization: {
    id: string;
    name: string;
    display_name: Bilingual;
    /** The edition of the app that the employer uses. */
    brand_id: string;
    care_team_notes: string;
    forced_mfa: boolean;
    forced_mobile_session_inactivity: boolean;
  };
  planId: string;
  /** Each member can enrol with this code once. */
  accessCode: string;
  services: string[];
  coversFamilies: boolean;
  contentTags: string[];
  benefits: { name: string; display_name: Bilingual; display_description: Bilingual; link: Bilingual }[];
  /** The employer's own sign-in, for staff without a password. */
  connection?: string;
};

const CONSULTS = [
  'physical_health_consults_md_np',
  'mental_health_consults_md_np',
  'mental_health_consults_mhs_mht_psy',
  'mhs_assessment_and_coaching',
  'nutrition_consults',
  'referrals',
  'provider_selection',
];
const WORK_AND_LIFE = [
  'work_and_career_consults',
  'family_and_relationship_consults',
  'child_and_elder_care_consults',
  'financial_consults',
  'legal_consults',
  'substance_use',
];
const WELLNESS = [
  'wellness_content',
  'wellness_habits',
  'wellness_challenges',
  'wellbeing_index_assessment',
  'fitness_trackers',
  'icbt_self_serve',
];

type Terms = Partial<Omit<Employer, 'organization'>> & Partial<Employer['organization']>;

function employer(id: string, display_name: Bilingual, terms: Terms): Employer {
  const { brand_id = 'qel', forced_mfa = false, forced_mobile_session_inactivity = false, ...others } = terms;
  return {
    organization: {
      id: `org-${id}`,
      name: display_name.en,
      display_name,
      brand_id,
      care_team_notes: '',
      forced_mfa,
      forced_mobile_session_inactivity,
    },
    planId: `plan-${id}`,
    accessCode: `${id}-2030`,
    services: CONSULTS,
    coversFamilies: false,
    contentTags: [id],
    benefits: [],
    ...others,
  };
}

export const createEmployers = (): Employer[] => [
  employer(
    'fernhill',
    { en: 'Fernhill Foods', fr: 'Aliments Fernhill' },
    {
      services: [...CONSULTS, ...WORK_AND_LIFE, ...WELLNESS, 'health_profile', 'icbt_guided'],
      coversFamilies: true,
      connection: 'fernhill-foods',
      benefits: [
        {
          name: 'wellness_reimbursement',
          display_name: { en: 'Wellness account', fr: 'Compte mieux-être' },
          display_description: {
            en: 'Up to $400 a year for sports, courses and quiet',
            fr: 'Jusqu’à 400 $ par année pour le sport, les cours et le repos',
          },
          link: { en: 'https://fernhill.example/wellness', fr: 'https://fernhill.example/mieux-etre' },
        },
        {
          name: 'massage',
          display_name: { en: 'Massage at work', fr: 'Massage au travail' },
          display_description: {
            en: 'Every other Thursday, on the second floor',
            fr: 'Un jeudi sur deux, au 2e étage',
          },
          link: { en: 'https://fernhill.example/massage', fr: 'https://fernhill.example/massage-fr' },
        },
      ],
    },
  ),
  employer(
    'boreal',
    { en: 'Boreal Railway', fr: 'Chemins de fer Boréal' },
    { services: [...CONSULTS, ...WELLNESS], coversFamilies: true },
  ),
  employer(
    'port-alder',
    { en: 'City of Port Alder', fr: 'Ville de Port-Alder' },
    // The app's shortcut for testers uses this code.
    { services: WORK_AND_LIFE, accessCode: 'quillart' },
  ),
  employer(
    'pinecrest',
    { en: 'Pinecrest Credit Union', fr: 'Caisse Pinecrest' },
    { services: [...CONSULTS, ...WELLNESS], forced_mfa: true },
  ),
  employer(
    'saint-aubin',
    { en: 'Saint-Aubin Hospital', fr: 'Hôpital Saint-Aubin' },
    { services: [...CONSULTS, ...WELLNESS], forced_mobile_session_inactivity: true },
  ),
  employer(
    'harbourview',
    { en: 'Harbourview Hotels', fr: 'Hôtels Harbourview' },
    { services: ['physical_health_consults_md_np', 'self_nav'] },
  ),
  employer('lakeshore', { en: 'Lakeshore Insurance', fr: 'Assurances Lakeshore' }, { brand_id: 'orlenza' }),
];
