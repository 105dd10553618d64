import { act } from 'react';
import { navigationRef } from '../Navigation/navigation';
import { type ScreenRow, screens } from '../Navigation/screens';
import { drawStack } from '../Navigation/testStack';
import { lockOnTop } from './locks';

const Empty = () => null;

/** For tests of routines that lead members through the app: its real stack, with empty screens of these names. */
export const showScreens = (names: string[]): Promise<void> =>
  drawStack(Object.fromEntries(names.map((name) => [name, Empty])), lockOnTop);

/** Puts the member before the last of these screens, with the others beneath. */
export function standAt(...names: string[]): void {
  act(() => navigationRef.dispatch({ type: 'UNLOCK' }));
  act(() => navigationRef.reset({ index: names.length - 1, routes: names.map((name) => ({ name })) }));
}

/** The names of the open screens, the top one last. */
export const openScreens = (): string[] => navigationRef.getRootState()?.routes.map(({ name }) => name) ?? [];

/** For tests of links: rows as the doors of these screens bring them. */
export const openToLinks = (...names: string[]) =>
  screens.add(names.map((name): ScreenRow => ({ name, group: 'plain', screen: () => null, opensFromLinks: true })));
