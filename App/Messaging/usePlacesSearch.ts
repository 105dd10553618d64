import { type Dispatch, useEffect, useReducer, useState } from 'react';
import { places } from '../Platform/places';
import type { PlaceField, PlacePrediction, PlaceSearch } from '../Platform/places.types';
import { randomId } from '../Platform/randomId';
import { isCanada, REGIONS } from './posts/regions';
import { initialSearchState, type SearchAction, SearchReducer } from './search';

type Options = PlaceSearch & { placeFields?: PlaceField[] };

const defaultOptions = () => ({
  country: isCanada() ? REGIONS.CANADA : undefined,
  type: 'address',
  placeFields: ['name', 'addressComponents', 'address', 'openingHours', 'phoneNumber', 'location'] as PlaceField[],
});

function createSearch(options: Options, delay: number, dispatch: Dispatch<SearchAction<PlacePrediction>>) {
  const { placeFields = [], ...search } = { ...defaultOptions(), ...options };
  let timer: ReturnType<typeof setTimeout> | undefined;
  let latest = 0;
  let session = randomId();

  async function fetchPredictions(query: string) {
    latest += 1;
    const stamp = latest;
    try {
      const results = await places.predictions(query, search, session);
      if (stamp === latest) dispatch({ type: 'fetchSuccess', query, results });
    } catch (error) {
      if (stamp === latest) dispatch({ type: 'fetchFailure', error });
    }
  }

  return {
    search(query: string) {
      clearTimeout(timer);
      if (!query) return dispatch({ type: 'resetState' });
      dispatch({ type: 'fetchStart', query });
      timer = setTimeout(fetchPredictions, delay, query);
    },
    lookUpPlace(placeID: string) {
      const ending = session;
      session = randomId();
      return places.lookUp(placeID, placeFields, ending);
    },
    /** Drops running requests, because the form has closed. */
    stop() {
      clearTimeout(timer);
      latest += 1;
    },
  };
}

/** Searches for places when the member pauses typing, not at each letter. */
export function usePlacesSearch(options: Options = {}, delay = 1000) {
  const [state, dispatch] = useReducer(SearchReducer<PlacePrediction>, initialSearchState);
  const [{ search, lookUpPlace, stop }] = useState(() => createSearch(options, delay, dispatch));
  useEffect(() => stop, [stop]);
  return [state, search, lookUpPlace] as const;
}
