import { createHttpClient, type HttpResponse, path } from '@tessarin/http';
import settings from 'deployment-settings';
import { AppConfig } from '../Config/AppConfig';
import { I18n } from '../I18n/I18n';
import type { PlaceField, PlaceRecord, Places } from './places.types';

/** The names of the fields in Google Places. */
const wireNames: Record<PlaceField, keyof WirePlace> = {
  name: 'displayName',
  addressComponents: 'addressComponents',
  address: 'formattedAddress',
  openingHours: 'regularOpeningHours',
  phoneNumber: 'internationalPhoneNumber',
  location: 'location',
};

type WirePlace = {
  id: string;
  displayName?: { text: string };
  formattedAddress?: string;
  internationalPhoneNumber?: string;
  regularOpeningHours?: unknown;
  location?: PlaceRecord['location'];
  addressComponents?: { longText: string; shortText?: string; types: string[] }[];
};

type Text = { text: string };
type WirePrediction = { placeId: string; structuredFormat: { mainText: Text; secondaryText?: Text } };

/** Google Places has no single type for addresses. */
const ADDRESS_TYPES = ['street_address', 'premise', 'subpremise', 'route'];

const client = () =>
  createHttpClient({
    baseURL: settings.PLACES_URL ?? 'https://places.googleapis.com',
    headers: { 'Content-Type': 'application/json', 'X-Goog-Api-Key': AppConfig.GOOGLE_MAPS_API_KEY },
    timeout: 15000,
  });

function bodyOf<Body>({ ok, problem, data }: HttpResponse<Body>): Body {
  if (!ok || !data) throw new Error(`Places: ${problem}`);
  return data;
}

/** One service for phones and browsers, so that an address is found in the same way everywhere. */
export const places: Places = {
  async predictions(text, { country, type, locationBias }, session) {
    const body = {
      input: text,
      languageCode: I18n.baseLocale,
      includedRegionCodes: country && [country.toLowerCase()],
      includedPrimaryTypes: type === 'address' ? ADDRESS_TYPES : type && [type],
      locationBias: locationBias && {
        rectangle: {
          low: { latitude: locationBias.latitudeSW, longitude: locationBias.longitudeSW },
          high: { latitude: locationBias.latitudeNE, longitude: locationBias.longitudeNE },
        },
      },
      sessionToken: session,
    };
    const { suggestions = [] } = bodyOf(
      await client().post<{ suggestions?: { placePrediction: WirePrediction }[] }>('/v1/places:autocomplete', body),
    );
    return suggestions.map(({ placePrediction: { placeId, structuredFormat } }) => ({
      placeID: placeId,
      primaryText: structuredFormat.mainText.text,
      secondaryText: structuredFormat.secondaryText?.text,
    }));
  },

  async lookUp(placeID, fields, session) {
    const mask = ['id', ...fields.map((field) => wireNames[field])].join(',');
    const query = { languageCode: I18n.baseLocale, sessionToken: session };
    const place = bodyOf(
      await client().get<WirePlace>(path`/v1/places/${placeID}`, query, {
        headers: { 'X-Goog-FieldMask': mask },
      }),
    );
    return {
      placeID: place.id,
      name: place.displayName?.text,
      address: place.formattedAddress,
      phoneNumber: place.internationalPhoneNumber,
      openingHours: place.regularOpeningHours,
      location: place.location,
      addressComponents: place.addressComponents?.map(({ longText, shortText, types }) => ({
        name: longText,
        shortName: shortText,
        types,
      })),
    };
  },
};
