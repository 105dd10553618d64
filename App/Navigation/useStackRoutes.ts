import type { NavigationRoute, ParamListBase } from '@react-navigation/native';
import { useEffect, useState } from 'react';
import { navigationRef } from './navigation';

export type StackRoute = Omit<NavigationRoute<ParamListBase, string>, 'key'> & { key?: string };
export type StackRoutes = readonly StackRoute[];

const currentRoutes = (): StackRoutes => (navigationRef.isReady() && navigationRef.getRootState()?.routes) || [];

/**
 * The routes of the root stack, each with the state of the navigator inside it. They are read from the container: the
 * stack's own state, and the one that the event brings, don't know the home's first tab until another one is chosen.
 */
export function useStackRoutes(): StackRoutes {
  const [routes, setRoutes] = useState(currentRoutes);
  useEffect(() => navigationRef.addListener('state', () => setRoutes(currentRoutes())), []);
  return routes;
}
