import { useEffect, useRef, useState } from 'react';

const SHORTEST_MILLISECONDS = 700;

/**
 * For lists that members pull down to refresh. The spinner turns until loading ends, with or without new data, but at
 * least for a moment, so that it doesn't flicker.
 */
export function useRefreshControlHandlers(isLoading: boolean, refresh: () => void, shortest = SHORTEST_MILLISECONDS) {
  const [refreshing, setRefreshing] = useState(false);
  const launchedAt = useRef(0);

  useEffect(() => {
    if (!refreshing || isLoading) return;
    const timer = setTimeout(() => setRefreshing(false), launchedAt.current + shortest - performance.now());
    return () => clearTimeout(timer);
  }, [refreshing, isLoading, shortest]);

  const onRefresh = () => {
    launchedAt.current = performance.now();
    setRefreshing(true);
    refresh();
  };
  return { refreshing, onRefresh };
}
