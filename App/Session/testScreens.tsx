import { act } from 'react';
import { navigationRef } from '../Navigation/navigation';
import type { RouteName } from '../Navigation/routes';
import { type ScreenRow, screens } from '../Navigation/screens';
import { drawStack } from '../Navigation/testStack';
import { lockOnTop } from './locks';

const Empty = () => null;

/** For tests of routines that open screens: uses the app's real navigation, with empty screens of these names. */
export const showScreens = (names: string[]): Promise<void> =>
  drawStack(Object.fromEntries(names.map((name) => [name, Empty])), lockOnTop);

/** Opens these screens, the last one on top. */
export function standAt(...names: string[]): void {
  act(() => navigationRef.dispatch({ type: 'UNLOCK' }));
  act(() => navigationRef.reset({ index: names.length - 1, routes: names.map((name) => ({ name })) }));
}

/** The names of the open screens, from bottom to top. */
export const openScreens = (): string[] => navigationRef.getRootState()?.routes.map(({ name }) => name) ?? [];

/** For tests of links: registers screens that links may open. */
export const openToLinks = (...names: RouteName[]) =>
  screens.add(names.map((name): ScreenRow => ({ name, group: 'plain', screen: () => null, opensFromLinks: true })));
