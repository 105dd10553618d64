import { bodyOf } from '../query';
import { refuse } from '../refuse';
import type { Service } from '../sandbox';

// biome-ignore format: a table
const RESOURCES = [
  { id: 'r1', name: 'CLSC du Plateau-Mont-Royal', about: 'Soins infirmiers, vaccins · Nursing care, vaccines', address: '4625, avenue De Lorimier, Montréal', phone: '+1 514-555-0161' },
  { id: 'r2', name: 'Clinique sans rendez-vous du Parc', about: 'Médecine familiale · Family medicine, walk-in clinic', address: '5390, avenue du Parc, Montréal', phone: '+1 514-555-0162' },
  { id: 'r3', name: 'Pharmacie du Plateau', about: 'Pharmacie · Pharmacy', address: '1010, avenue du Mont-Royal Est, Montréal', phone: '+1 514-555-0176' },
  { id: 'r4', name: 'Oakville Physiotherapy', about: 'Physiotherapy, back pain · Physiothérapie, mal de dos', address: '210 Lakeshore Road East, Oakville', phone: '+1 905-555-0163' },
  { id: 'r5', name: 'Queen West Walk-in Clinic', about: 'Family medicine, walk-in clinic · Clinique sans rendez-vous', address: '483 Queen Street West, Toronto', phone: '+1 416-555-0164' },
  { id: 'r6', name: 'Main Street Dental', about: 'Dentist · Dentiste', address: '75 Main Street, Ottawa', phone: '+1 613-555-0165' },
].map((resource) => ({ ...resource, website: `https://resources.example/${resource.id}` }));

const plain = (text: string) => text.normalize('NFD').replace(/\p{M}/gu, '').toLowerCase();

/** Clinics, pharmacies and similar places, for the health search. */
export const clinia: Service = (app) => {
  app.post('/search/v1/indexes/:index/query', async (request) => {
    const { 'x-clinia-application-id': id, 'x-clinia-api-key': key } = request.headers;
    if (!id || !key) return refuse(403, 'application id and key');
    const { query } = bodyOf<{ query: unknown }>(request);
    if (typeof query !== 'string') return refuse(400, 'query');
    const words = plain(query).split(/\s+/);
    const hits = RESOURCES.filter((resource) => {
      const text = plain(Object.values(resource).join(' '));
      return words.every((word) => text.includes(word));
    });
    return { hits };
  });
};
