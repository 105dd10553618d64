import { type Dispatch, useEffect, useReducer, useState } from 'react';
import { places } from '../Platform/places';
import type { PlaceField, PlacePrediction, PlaceSearch } from '../Platform/places.types';
import { randomId } from '../Platform/randomId';
import { isCanada, REGIONS } from './posts/regions';

export type SearchState = {
  error?: unknown;
  running: boolean;
  results: PlacePrediction[];
  /** What the current search was started for. */
  query?: string;
};

type SearchAction =
  | { type: 'fetchStart'; query: string }
  | { type: 'fetchSuccess'; query: string; results?: PlacePrediction[] }
  | { type: 'fetchFailure'; error: unknown }
  | { type: 'resetState' };

export const initialSearchState: SearchState = { running: false, results: [] };

export function SearchReducer(state: SearchState, action: SearchAction): SearchState {
  switch (action.type) {
    case 'fetchStart':
      return { ...state, error: undefined, running: true, query: action.query };
    case 'fetchSuccess':
      if (action.query !== state.query) return { ...state, running: false };
      return { ...state, error: undefined, running: false, results: action.results ?? [] };
    case 'fetchFailure':
      return { ...state, error: action.error, running: false };
    case 'resetState':
      return initialSearchState;
    default:
      throw new Error(`A search knows no ${(action as { type: string }).type}`);
  }
}

type Options = PlaceSearch & { placeFields?: PlaceField[] };

const defaultOptions = () => ({
  country: isCanada() ? REGIONS.CANADA : undefined,
  type: 'address',
  placeFields: ['name', 'addressComponents', 'address', 'openingHours', 'phoneNumber', 'location'] as PlaceField[],
});

function createSearch(options: Options, delay: number, dispatch: Dispatch<SearchAction>) {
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
    /** Whatever is still on its way belongs to a form that has gone. */
    stop() {
      clearTimeout(timer);
      latest += 1;
    },
  };
}

/** Looks for places while the member types: once they pause, not at each letter. */
export function usePlacesSearch(options: Options = {}, delay = 1000) {
  const [state, dispatch] = useReducer(SearchReducer, initialSearchState);
  const [{ search, lookUpPlace, stop }] = useState(() => createSearch(options, delay, dispatch));
  useEffect(() => stop, [stop]);
  return [state, search, lookUpPlace] as const;
}
