import type { NavigationRoute, ParamListBase } from '@react-navigation/native';
import { useEffect, useState } from 'react';
import { navigationRef } from './navigation';

export type StackRoute = Omit<NavigationRoute<ParamListBase, string>, 'key'> & { key?: string };
export type StackRoutes = readonly StackRoute[];

const currentRoutes = (): StackRoutes => (navigationRef.isReady() && navigationRef.getRootState()?.routes) || [];

/**
 * The routes of the root stack, each with the state of its inner navigator. They come from the container, because the
 * other sources don't know the first tab until the member has opened another one.
 */
export function useStackRoutes(): StackRoutes {
  const [routes, setRoutes] = useState(currentRoutes);
  useEffect(() => navigationRef.addListener('state', () => setRoutes(currentRoutes())), []);
  return routes;
}
