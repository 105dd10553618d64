import { bodyOf } from '../query';
import type { Service } from '../sandbox';

type Place = {
  street: string;
  /** Used if the member has typed no number. */
  number: string;
  city: string;
  province: [short: string, long: string];
  postalCode: string;
  latitude: number;
  longitude: number;
  /** Only businesses have these. */
  name?: string;
  phone?: string;
};

const ONTARIO: Place['province'] = ['ON', 'Ontario'];
const QUEBEC: Place['province'] = ['QC', 'Québec'];

// biome-ignore format: a table
const PLACES: Place[] = [
  { street: 'Lakeshore Road East', number: '210', city: 'Oakville', province: ONTARIO, postalCode: 'L6J 1H8', latitude: 43.448, longitude: -79.666 },
  { street: 'Queen Street West', number: '483', city: 'Toronto', province: ONTARIO, postalCode: 'M5V 2A9', latitude: 43.648, longitude: -79.398 },
  { street: 'Main Street', number: '75', city: 'Ottawa', province: ONTARIO, postalCode: 'K1S 1B7', latitude: 45.412, longitude: -75.677 },
  { street: 'Main Street', number: '1220', city: 'Vancouver', province: ['BC', 'British Columbia'], postalCode: 'V6A 4B6', latitude: 49.274, longitude: -123.1 },
  { street: 'Spring Garden Road', number: '5640', city: 'Halifax', province: ['NS', 'Nova Scotia'], postalCode: 'B3J 3M7', latitude: 44.642, longitude: -63.576 },
  { street: 'Rue Saint-Denis', number: '4120', city: 'Montréal', province: QUEBEC, postalCode: 'H2W 2M5', latitude: 45.521, longitude: -73.577 },
  { street: 'Rue Saint-Jean', number: '760', city: 'Québec', province: QUEBEC, postalCode: 'G1R 1P9', latitude: 46.811, longitude: -71.217 },
  { street: 'Avenue du Parc', number: '5390', city: 'Montréal', province: QUEBEC, postalCode: 'H2V 4G7', latitude: 45.523, longitude: -73.603 },
  { name: 'Maple Leaf Pharmacy', phone: '+1 905-555-0142', street: 'Kerr Street', number: '171', city: 'Oakville', province: ONTARIO, postalCode: 'L6K 3A4', latitude: 43.442, longitude: -79.679 },
  { name: 'Queen West Pharmacy', phone: '+1 416-555-0118', street: 'Queen Street West', number: '735', city: 'Toronto', province: ONTARIO, postalCode: 'M6J 1G1', latitude: 43.646, longitude: -79.407 },
  { name: 'Pharmacie du Plateau', phone: '+1 514-555-0176', street: 'Avenue du Mont-Royal Est', number: '1010', city: 'Montréal', province: QUEBEC, postalCode: 'H2J 1X7', latitude: 45.526, longitude: -73.577 },
];

const plain = (text: string) => text.normalize('NFD').replace(/\p{M}/gu, '').toLowerCase();
const wordsOf = (text: string) => plain(text).match(/[a-z\d]+/g) ?? [];
const isNumber = (word: string) => /^\d+$/.test(word);

/** Each typed word must be the beginning of a word of the place. House numbers match any street. */
function suits({ name = '', street, city }: Place, words: string[]): boolean {
  const own = wordsOf(`${name} ${street} ${city}`);
  return words.every((word) => isNumber(word) || own.some((other) => other.startsWith(word)));
}

const component = (longText: string, shortText: string, ...types: string[]) => ({ longText, shortText, types });

/** Addresses and pharmacies in Canada, in the format of Google Places. */
export const places: Service = (app) => {
  app.addHook('onRequest', async (request, reply) => {
    if (!request.headers['x-goog-api-key']) return reply.code(403).send({ error: { status: 'PERMISSION_DENIED' } });
  });

  app.post('/v1/places::autocomplete', async (request, reply) => {
    const { input, includedPrimaryTypes, includedRegionCodes } = bodyOf<{
      input: string;
      includedPrimaryTypes: string[];
      includedRegionCodes: string[];
    }>(request);
    if (typeof input !== 'string' || !input) return reply.code(400).send({ error: { status: 'INVALID_ARGUMENT' } });
    if (includedRegionCodes && !includedRegionCodes.includes('ca')) return {};

    const words = wordsOf(input);
    const number = words.find(isNumber);
    const wantsAddress = includedPrimaryTypes?.includes('street_address');
    const found = PLACES.filter((place) => !includedPrimaryTypes || wantsAddress === !place.name)
      .filter((place) => suits(place, words))
      .slice(0, 5);
    return {
      suggestions: found.map((place) => {
        const address = `${place.name ? place.number : (number ?? place.number)} ${place.street}`;
        const area = `${place.city}, ${place.province[0]}, Canada`;
        return {
          placePrediction: {
            placeId: `sandbox-${PLACES.indexOf(place)}-${address.split(' ')[0]}`,
            structuredFormat: {
              mainText: { text: place.name ?? address },
              secondaryText: { text: place.name ? `${address}, ${area}` : area },
            },
          },
        };
      }),
    };
  });

  app.get('/v1/places/:id', async (request, reply) => {
    const { id } = request.params as { id: string };
    const [, index, number = ''] = /^sandbox-(\d+)-(\d+)$/.exec(id) ?? [];
    const place = PLACES[Number(index)];
    if (!place) return reply.code(404).send({ error: { status: 'NOT_FOUND' } });
    const mask = String(request.headers['x-goog-fieldmask'] ?? '').split(',');
    const { street, city, province, postalCode, latitude, longitude, name, phone } = place;
    const whole: Record<string, unknown> = {
      id,
      displayName: { text: name ?? `${number} ${street}` },
      formattedAddress: `${number} ${street}, ${city}, ${province[0]} ${postalCode}, Canada`,
      internationalPhoneNumber: phone,
      regularOpeningHours: name && { openNow: true, weekdayDescriptions: ['Monday–Friday: 9:00 AM – 9:00 PM'] },
      location: { latitude, longitude },
      addressComponents: [
        component(number, number, 'street_number'),
        component(street, street, 'route'),
        component(city, city, 'locality', 'political'),
        component(province[1], province[0], 'administrative_area_level_1', 'political'),
        component('Canada', 'CA', 'country', 'political'),
        component(postalCode, postalCode, 'postal_code'),
      ],
    };
    return Object.fromEntries(Object.entries(whole).filter(([field]) => mask.includes(field)));
  });
};
