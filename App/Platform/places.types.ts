export type PlaceField = 'name' | 'addressComponents' | 'address' | 'openingHours' | 'phoneNumber' | 'location';

/** The south-west and the north-east corner of a box on the map. */
export type Area = {
  latitudeSW: number;
  longitudeSW: number;
  latitudeNE: number;
  longitudeNE: number;
};

export type PlaceSearch = {
  /** Only in this country: "CA". */
  country?: string;
  /** "address", "establishment", or any type of place that the service knows. */
  type?: string;
  /** Places in here come first. */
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
  /** A session is one search, from the first letter to the place that was chosen: it is paid for as a whole. */
  predictions(text: string, search: PlaceSearch, session?: string): Promise<PlacePrediction[]>;
  lookUp(placeID: string, fields: readonly PlaceField[], session?: string): Promise<PlaceRecord>;
}
