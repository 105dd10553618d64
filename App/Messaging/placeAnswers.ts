import { isRecord } from '@tessarin/shape';
import type { Area, PlaceRecord } from '../Platform/places.types';
import type { SelectedAddressPayload } from './conversation/contexts';

const snakeCase = (key: string) => key.replace(/([a-z\d])([A-Z])/g, '$1_$2').toLowerCase();

/** The bot's spelling, at every depth: `placeID` becomes `place_id`. */
function snakeCaseKeys(value: unknown): unknown {
  if (Array.isArray(value)) return value.map(snakeCaseKeys);
  if (!isRecord(value)) return value;
  return Object.fromEntries(Object.entries(value).map(([key, entry]) => [snakeCase(key), snakeCaseKeys(entry)]));
}

const withLongNames = ({ addressComponents }: PlaceRecord) =>
  addressComponents?.map(({ name, ...component }) => ({ longName: name, ...component }));

/** The whole place as a JSON text, written as a JSON string: templates hold it as one value. */
export function normalizeAddressPayload(place: PlaceRecord): string {
  const payload = {
    ...place,
    addressComponents: withLongNames(place),
    formattedPhoneNumber: place.phoneNumber,
  };
  return JSON.stringify(JSON.stringify(snakeCaseKeys(payload)));
}

/** What waits in the conversation until the member confirms the place. */
export function getSelectedAddressPayload(
  place: PlaceRecord,
  placeType?: string,
  payloadTemplate?: string,
): SelectedAddressPayload {
  const { placeID: placeId, address, name, openingHours, phoneNumber } = place;
  return {
    payloadTemplate,
    addressInfo: { address, name, openingHours, phoneNumber, placeType, placeId },
    payload: normalizeAddressPayload(place),
  };
}

/** The answer to the intake's question for an address. */
export const transformAnswer = (place: PlaceRecord & Record<string, unknown>) => {
  const { priceLevel, ...answer } = place;
  return snakeCaseKeys({ ...answer, addressComponents: withLongNames(place) ?? [] }) as Record<string, unknown>;
};

const EARTH_RADIUS = 6_371_000;
const inDegrees = (radians: number) => (radians * 180) / Math.PI;
const inRadians = (degrees: number) => (degrees * Math.PI) / 180;

/** The smallest box that holds everything within so many metres of a point. */
export function areaAround({ latitude, longitude }: { latitude: number; longitude: number }, metres: number): Area {
  const angle = metres / EARTH_RADIUS;
  const north = inDegrees(angle);
  // Degrees of longitude are shorter the farther they are from the equator.
  const east = inDegrees(Math.asin(Math.sin(angle) / Math.cos(inRadians(latitude))));
  return {
    latitudeSW: latitude - north,
    longitudeSW: longitude - east,
    latitudeNE: latitude + north,
    longitudeNE: longitude + east,
  };
}
