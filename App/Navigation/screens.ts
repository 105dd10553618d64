import type { ReactNode } from 'react';
import { lateList } from '../Core/lateList';
import type { TextKey } from '../I18n/textKeys';
import type { Route, RouteName } from './routes';
import type { ScreenOptions, ScreenProps } from './screenOptions';

export type ScreenRow = {
  name: RouteName;
  group: 'modal' | 'transparentModal' | 'bottomSheet' | 'header' | 'plain';
  /** This must be a method: TypeScript then accepts screens that only take the props of their own route. */
  screen(props: ScreenProps): ReactNode | Promise<ReactNode>;
  /** The translation key of the header's title. */
  title?: TextKey;
  options?: ScreenOptions;
  /** The screen's name in analytics, if it differs from the route's. With null, the screen is not reported. */
  reportedAs?: string | null;
  /**
   * Allows links to open the screen, including links from strangers and from any web page. Never set this for a screen
   * that checks access, a call, a tool for testers, or the result of an action.
   */
  opensFromLinks?: true;
};

/** All full screens of the app. Features add theirs when they are loaded. */
export const screens = lateList<ScreenRow>();

export const findScreen = <Name extends string>(name: Route<Name>): ScreenRow | undefined =>
  screens.get().find((row) => row.name === name);
