import type { Member } from './members';

export type FamilyPerson = {
  /** For an adult with an account, the member's id. */
  id: string;
  type: 'guardian' | 'child';
  /** The address to which an adult's invitation was sent. */
  email: string | null;
  first_name: string | null;
  last_name: string | null;
  preferred_name: string | null;
  pronouns: string | null;
  birthdate: string | null;
  gender_identity: string | null;
  gender_identity_description: string | null;
};

export type Family = { id: string; people: FamilyPerson[] };

export const familyPerson = (id: string, type: FamilyPerson['type'], told: Partial<FamilyPerson>): FamilyPerson => ({
  id,
  type,
  email: null,
  first_name: null,
  last_name: null,
  preferred_name: null,
  pronouns: null,
  birthdate: null,
  gender_identity: null,
  gender_identity_description: null,
  ...told,
});

export const familyOf = (families: Family[], { id }: Member) =>
  families.find(({ people }) => people.some((person) => person.id === id));

export const createFamilies = (): Family[] => [
  {
    id: 'family-tremblay',
    people: [
      familyPerson('7001', 'guardian', {}),
      familyPerson('7201', 'guardian', { email: 'alex.tremblay@courriel.example' }),
      familyPerson('7202', 'child', {
        first_name: 'Léo',
        last_name: 'Tremblay',
        birthdate: '2019-04-21',
        gender_identity: 'male',
      }),
    ],
  },
  {
    id: 'family-lavoie',
    people: [
      familyPerson('7007', 'guardian', {}),
      familyPerson('7203', 'child', { first_name: 'Camille', last_name: 'Lavoie', birthdate: '2017-10-05' }),
      familyPerson('7204', 'child', { first_name: 'Théo', last_name: 'Lavoie', birthdate: '2021-02-13' }),
    ],
  },
];
