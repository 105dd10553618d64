export type PlaceField = 'name' | 'addressComponents' | 'address' | 'openingHours' | 'phoneNumber' | 'location';

/** The south-west and north-east corners of an area on the map. */
export type Area = {
  latitudeSW: number;
  longitudeSW: number;
  latitudeNE: number;
  longitudeNE: number;
};

export type PlaceSearch = {
  /** Limits the search to one country, such as "CA". */
  country?: string;
  /** "address", "establishment", or any other type that the service supports. */
  type?: string;
  /** Places in this area are listed first. */
  locationBias?: Area;
};

export type PlacePrediction = { placeID: string; primaryText: string; secondaryText?: string };

export type PlaceRecord = {
  placeID: string;
  name?: string;
  address?: string;
  phoneNumber?: string;
  openingHours?: unknown;
  location?: { latitude: number; longitude: number };
  addressComponents?: { name: string; shortName?: string; types: string[] }[];
};

export interface Places {
  /** A session covers one search, from the first letter to the chosen place, and is billed as a whole. */
  predictions(text: string, search: PlaceSearch, session?: string): Promise<PlacePrediction[]>;
  lookUp(placeID: string, fields: readonly PlaceField[], session?: string): Promise<PlaceRecord>;
}
