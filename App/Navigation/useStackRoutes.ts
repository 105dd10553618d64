import type { NavigationRoute, ParamListBase } from '@react-navigation/native';
import { useEffect, useState } from 'react';
import { navigationRef } from './navigation';

export type StackRoute = Omit<NavigationRoute<ParamListBase, string>, 'key'> & { key?: string };
export type StackRoutes = readonly StackRoute[];

const currentRoutes = (): StackRoutes => (navigationRef.isReady() && navigationRef.getRootState()?.routes) || [];

/**
 * The routes of the root stack with what the navigators inside them show. The stack's own state and the event's lack
 * that: they learn of a new home's first tab only when another one is chosen.
 */
export function useStackRoutes(): StackRoutes {
  const [routes, setRoutes] = useState(currentRoutes);
  useEffect(() => navigationRef.addListener('state', () => setRoutes(currentRoutes())), []);
  return routes;
}
