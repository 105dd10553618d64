import { isRecord } from '@tessarin/shape';
import { useEffect, useMemo, useReducer, useState } from 'react';
import { useStore } from 'react-redux';
import { _Analytics } from '../../Core/analytics';
import { initialSearchState, SearchReducer } from '../../Messaging/search';
import { selectLoginState } from '../../Session/state/login';
import type { RootState } from '../../Store/rootReducer';
import type { IntakePrompt } from '../prompt';
import { type ChoiceId, type GroupedChoices, getDenormalizedGroup, normalizeGroup } from './choiceGroups';
import { SearchSourceClient } from './SearchSourceClient';

const SHORTEST_QUERY = 3;

/** Searches once the member stops typing. Results that arrive after a newer request are dropped. */
export function useChoiceSearchSource(source: string, delay = 1000) {
  const store = useStore<RootState>();
  const [state, dispatch] = useReducer(SearchReducer<ChoiceId>, initialSearchState);
  const [{ search, stop }] = useState(() => {
    const client = SearchSourceClient.create(selectLoginState(store.getState()), source);
    let timer: ReturnType<typeof setTimeout>;
    let latest = 0;
    async function request(query: string) {
      latest += 1;
      const stamp = latest;
      try {
        const results = await client.search(query);
        if (stamp === latest) dispatch({ type: 'fetchSuccess', query, results });
      } catch (error) {
        if (stamp === latest) dispatch({ type: 'fetchFailure', error });
      }
    }
    return {
      search(query: string) {
        if (query.length < SHORTEST_QUERY) return dispatch({ type: 'resetState' });
        dispatch({ type: 'fetchStart', query });
        clearTimeout(timer);
        timer = setTimeout(request, delay, query);
      },
      stop() {
        clearTimeout(timer);
        latest += 1;
      },
    };
  });
  useEffect(() => stop, [stop]);
  return [state, search] as const;
}

const NO_CHOICES: GroupedChoices = { groups: new Map(), choices: new Map() };

function sorted({ choices, group_data }: IntakePrompt): GroupedChoices {
  try {
    return normalizeGroup(choices ?? [], isRecord(group_data) ? group_data : {});
  } catch {
    // An incomplete list would look as if it were complete.
    return NO_CHOICES;
  }
}

/** The choices of a question in their groups: all of them, or the results of the last search. */
export function useChoiceSearch(prompt: IntakePrompt) {
  const { choices, group_data, search_source = '' } = prompt;
  const [{ results, query, running }, search] = useChoiceSearchSource(search_source);
  const all = useMemo(() => sorted({ choices, group_data }), [choices, group_data]);
  // The last results stay visible until new ones arrive, whatever the member types meanwhile.
  const groups = useMemo(
    () => getDenormalizedGroup(all, results === initialSearchState.results ? undefined : results),
    [all, results],
  );

  // biome-ignore lint/correctness/useExhaustiveDependencies: one report for each list that is shown
  useEffect(() => {
    if (!query) return;
    _Analytics.trackEvent('choice_search_source_results_displayed', {
      source: search_source,
      search_query: query,
      results_displayed: groups.flatMap((group) => group.choices.map(({ id }) => id)),
    });
  }, [groups]);

  return { groups, search, running };
}
