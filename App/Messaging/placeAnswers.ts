import { isRecord } from '@tessarin/shape';
import type { Area, PlaceRecord } from '../Platform/places.types';
import type { SelectedAddressPayload } from './conversation/contexts';

const snakeCase = (key: string) => key.replace(/([a-z\d])([A-Z])/g, '$1_$2').toLowerCase();

/** Renames keys for the bot, at every depth: `placeID` becomes `place_id`. */
function snakeCaseKeys(value: unknown): unknown {
  if (Array.isArray(value)) return value.map(snakeCaseKeys);
  if (!isRecord(value)) return value;
  return Object.fromEntries(Object.entries(value).map(([key, entry]) => [snakeCase(key), snakeCaseKeys(entry)]));
}

const withLongNames = ({ addressComponents }: PlaceRecord) =>
  addressComponents?.map(({ name, ...component }) => ({ longName: name, ...component }));

/** The whole place as JSON, encoded once more as a JSON string, so that templates can contain it as one value. */
export function normalizeAddressPayload(place: PlaceRecord): string {
  const payload = {
    ...place,
    addressComponents: withLongNames(place),
    formattedPhoneNumber: place.phoneNumber,
  };
  return JSON.stringify(JSON.stringify(snakeCaseKeys(payload)));
}

/** The place that the conversation shows until the member confirms it. */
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

/** The answer to an intake question about an address. */
export const transformAnswer = (place: PlaceRecord & Record<string, unknown>) => {
  const { priceLevel, ...answer } = place;
  return snakeCaseKeys({ ...answer, addressComponents: withLongNames(place) ?? [] }) as Record<string, unknown>;
};

const EARTH_RADIUS = 6_371_000;
const inDegrees = (radians: number) => (radians * 180) / Math.PI;
const inRadians = (degrees: number) => (degrees * Math.PI) / 180;

/** The smallest area that contains everything within this distance of a point. */
export function areaAround({ latitude, longitude }: { latitude: number; longitude: number }, metres: number): Area {
  const angle = metres / EARTH_RADIUS;
  const north = inDegrees(angle);
  // The farther from the equator, the shorter a degree of longitude is.
  const east = inDegrees(Math.asin(Math.sin(angle) / Math.cos(inRadians(latitude))));
  return {
    latitudeSW: latitude - north,
    longitudeSW: longitude - east,
    latitudeNE: latitude + north,
    longitudeNE: longitude + east,
  };
}
