import { memberOf, needToken } from '../bearer';
import { bodyOf } from '../query';
import type { Service } from '../sandbox';

/** Places in each province and territory, several in the wide ones. The nearest place decides a member's province. */
const PLACES: [province: string, latitude: number, longitude: number][] = [
  ['BC', 49.3, -123.1],
  ['BC', 53.9, -122.8],
  ['AB', 51.1, -114.1],
  ['AB', 53.5, -113.5],
  ['SK', 50.5, -104.6],
  ['SK', 52.1, -106.7],
  ['MB', 49.9, -97.1],
  ['ON', 43.7, -79.4],
  ['ON', 45.3, -75.8],
  ['ON', 46.5, -81.0],
  ['ON', 48.4, -89.3],
  ['QC', 45.5, -73.6],
  ['QC', 46.8, -71.2],
  ['QC', 48.4, -71.1],
  ['NB', 46.0, -66.6],
  ['NS', 44.6, -63.6],
  ['PE', 46.2, -63.1],
  ['NL', 47.6, -52.7],
  ['YT', 60.7, -135.1],
  ['NT', 62.5, -114.4],
  ['NU', 63.7, -68.5],
];
const FARTHEST_DEGREES = 5;

function provinceAt(latitude: number, longitude: number): string | undefined {
  // A degree of longitude is shorter in the north.
  const width = Math.cos((latitude * Math.PI) / 180);
  const [nearest] = PLACES.map(([province, north, east]) => ({
    province,
    distance: Math.hypot(north - latitude, (east - longitude) * width),
  })).sort((one, other) => one.distance - other.distance);
  return nearest && nearest.distance < FARTHEST_DEGREES ? nearest.province : undefined;
}

/** The member's location, which decides which clinicians may treat them. */
export const findle: Service = (app, sandbox) => {
  app.register(async (scope) => {
    needToken(scope, sandbox);

    scope.put('/members/:self/location', async (request, reply) => {
      const member = memberOf(request);
      const { latitude, longitude, shared } = bodyOf<Record<string, unknown>>(request);
      if (shared === false) {
        member.location = null;
        return {};
      }
      if (typeof latitude !== 'number' || typeof longitude !== 'number')
        return reply.code(400).send({ error: 'position' });
      const province = provinceAt(latitude, longitude);
      if (!province) return reply.code(204).send();
      member.location = { latitude, longitude };
      return { administrativeAreaLevel1: province };
    });
  });
};
