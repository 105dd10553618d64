import { useEffect, useRef, useState } from 'react';

const SHORTEST_MILLISECONDS = 700;

/**
 * For a list that is pulled down. The spinner turns until the load has ended, be it with new data or without, and never so
 * shortly that it only flashes.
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
