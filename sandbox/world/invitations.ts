type Bilingual = { en: string; fr: string };

/** Questions that prove that an invitation belongs to the member. Without fields, only the emailed link works. */
export type Challenge = {
  form: {
    title: Bilingual;
    challenge_attribute: string;
    fields: {
      label: Bilingual;
      required_error: Bilingual;
      invalid_error: Bilingual;
      info_tip?: { title: Bilingual; subtitle: Bilingual };
    }[];
  };
  answer: string | null;
};

export type Invitation = {
  id: string;
  employerId: string;
  email: string;
  first_name: string;
  last_name: string;
  date_of_birth: string;
  enrolmentCode: string;
  /** If missing, the name and the birth date are enough. */
  challenge?: Challenge;
  isClaimed: boolean;
};

type Holder = Pick<Invitation, 'first_name' | 'last_name' | 'date_of_birth'>;

const chloe: Holder = {
  first_name: 'Chloé',
  last_name: 'Gagnon',
  date_of_birth: '1991-07-23',
};
const ethan: Holder = {
  first_name: 'Ethan',
  last_name: 'Roy',
  date_of_birth: '1983-01-30',
};
const amelie: Holder = {
  first_name: 'Amélie',
  last_name: 'Fortin',
  date_of_birth: '1979-09-09',
};

/** Names the employer, because several may have invited the member. */
export const whyAsked = (employer: Bilingual): Bilingual => ({
  en: `So that nobody else can claim your benefits, please tell us one thing that only you and ${employer.en} know.`,
  fr: `Pour que personne d’autre ne puisse réclamer vos avantages, dites-nous une chose que seuls vous et ${employer.fr} savez.`,
});

const employeeNumber = (answer: string): Challenge => ({
  answer,
  form: {
    title: { en: 'Is this you?', fr: 'Est-ce bien vous?' },
    challenge_attribute: 'employee_id',
    fields: [
      {
        label: { en: 'Employee number', fr: 'Numéro d’employé' },
        required_error: { en: 'Please enter your employee number', fr: 'Veuillez entrer votre numéro d’employé' },
        invalid_error: {
          en: 'This number does not match our records',
          fr: 'Ce numéro ne correspond pas à nos dossiers',
        },
        info_tip: {
          title: { en: 'Where do I find it?', fr: 'Où le trouver?' },
          subtitle: { en: 'On your badge and on every pay slip', fr: 'Sur votre carte et sur chaque talon de paie' },
        },
      },
    ],
  },
});

const certificateNumber = (answer: string): Challenge => ({
  answer,
  form: {
    title: { en: 'Your group insurance', fr: 'Votre assurance collective' },
    challenge_attribute: 'certificate_number',
    fields: [
      {
        label: { en: 'Certificate number', fr: 'Numéro de certificat' },
        required_error: {
          en: 'Please enter your certificate number',
          fr: 'Veuillez entrer votre numéro de certificat',
        },
        invalid_error: {
          en: 'We can’t find this certificate in your name',
          fr: 'Nous ne trouvons pas ce certificat à votre nom',
        },
      },
    ],
  },
});

const byEmail: Challenge = {
  answer: null,
  form: {
    title: { en: 'Check your email', fr: 'Vérifiez vos courriels' },
    challenge_attribute: 'none',
    fields: [],
  },
};

const plain = (name: string) =>
  name
    .normalize('NFD')
    .replace(/[^\w-]/g, '')
    .toLowerCase();

function invitation(holder: Holder, employer: string, challenge?: Challenge): Invitation {
  const [first, last] = [plain(holder.first_name), plain(holder.last_name)];
  return {
    id: `${first}-${employer}`,
    employerId: `org-${employer}`,
    email: `${first}.${last}@${employer}.example`,
    enrolmentCode: `${first}-${employer}-invited`,
    isClaimed: false,
    challenge,
    ...holder,
  };
}

export const createInvitations = (): Invitation[] => [
  invitation(chloe, 'fernhill'),
  invitation(ethan, 'fernhill', employeeNumber('30417')),
  invitation(ethan, 'boreal', byEmail),
  invitation(ethan, 'port-alder', certificateNumber('9920')),
  invitation(amelie, 'fernhill', employeeNumber('48213')),
];
