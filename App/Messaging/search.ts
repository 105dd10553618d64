/** A search that runs while the member types. */
export type SearchState<Result> = {
  error?: unknown;
  running: boolean;
  results: Result[];
  /** The text that the current search looks for. */
  query?: string;
};

export type SearchAction<Result> =
  | { type: 'fetchStart'; query: string }
  | { type: 'fetchSuccess'; query: string; results?: Result[] }
  | { type: 'fetchFailure'; error: unknown }
  | { type: 'resetState' };

export const initialSearchState: SearchState<never> = { running: false, results: [] };

export function SearchReducer<Result>(state: SearchState<Result>, action: SearchAction<Result>): SearchState<Result> {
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
      throw new Error(`Unknown search action: ${(action as { type: string }).type}`);
  }
}
