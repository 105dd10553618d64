import { bodyOf } from '../query';
import { refuse } from '../refuse';
import type { Service } from '../sandbox';

/** `about` is only searched, not returned. */
// biome-ignore format: a table
const FACILITIES = [
  { id: 'r1', type: 'clsc', name: 'CLSC du Plateau-Mont-Royal', about: 'soins infirmiers vaccins nursing care vaccines', street: '4625, avenue De Lorimier', place: 'Montréal', regionCode: 'QC', number: '5145550161' },
  { id: 'r2', type: 'clinic', name: 'Clinique sans rendez-vous du Parc', about: 'médecine familiale family medicine walk-in clinic', street: '5390, avenue du Parc', place: 'Montréal', regionCode: 'QC', number: '5145550162' },
  { id: 'r3', type: 'pharmacy', name: 'Pharmacie du Plateau', about: 'pharmacie pharmacy', street: '1010, avenue du Mont-Royal Est', place: 'Montréal', regionCode: 'QC', number: '5145550176' },
  { id: 'r4', type: 'physiotherapy_clinic', name: 'Oakville Physiotherapy', about: 'physiotherapy back pain physiothérapie mal de dos', street: '210 Lakeshore Road East', place: 'Oakville', regionCode: 'ON', number: '9055550163' },
  { id: 'r5', type: 'clinic', name: 'Queen West Walk-in Clinic', about: 'family medicine walk-in clinic clinique sans rendez-vous', street: '483 Queen Street West', place: 'Toronto', regionCode: 'ON', number: '4165550164' },
  { id: 'r6', type: 'dental_clinic', name: 'Main Street Dental', about: 'dentist dentiste', street: '75 Main Street', place: 'Ottawa', regionCode: 'ON', number: '6135550165' },
];

const RESOURCES = [
  ...FACILITIES.map(({ id, type, name, about, street, place, regionCode, number }) => ({
    text: `${name} ${about} ${street} ${place}`,
    hit: {
      documentType: 'health_facility',
      id,
      type,
      name,
      address: { streetAddress: street, place, regionCode, countryCode: 'CA' },
      phones: [
        { countryCode: '1', number: number.replace(/..$/, '99'), type: 'FAX' },
        { countryCode: '1', number, type: 'MAIN' },
      ],
      onlineBookingUrl: `https://resources.example/${id}`,
    },
  })),
  {
    text: 'Élise Fortin physiothérapeute physiotherapist',
    hit: {
      documentType: 'professional',
      id: 'r7',
      title: 'MS',
      name: 'Élise Fortin',
      phones: [{ countryCode: '1', number: '5145550166', type: 'WORK' }],
    },
  },
];

const plain = (text: string) => text.normalize('NFD').replace(/\p{M}/gu, '').toLowerCase();

/** Clinics, pharmacies and similar places, for the health search. */
export const clinia: Service = (app) => {
  app.post('/search/v1/indexes/:index/query', async (request) => {
    const { 'x-clinia-application-id': id, 'x-clinia-api-key': key } = request.headers;
    if (!id || !key) return refuse(403, 'application id and key');
    const { query } = bodyOf<{ query: unknown }>(request);
    if (typeof query !== 'string') return refuse(400, 'query');
    const words = plain(query).split(/\s+/);
    const found = RESOURCES.filter(({ text }) => words.every((word) => plain(text).includes(word)));
    return { hits: found.map(({ hit }) => hit) };
  });
};
