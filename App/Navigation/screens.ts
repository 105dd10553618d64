import type { ReactNode } from 'react';
import { lateList } from '../Core/lateList';
import type { ScreenOptions, ScreenProps } from './screenOptions';

export type ScreenRow = {
  name: string;
  group: 'modal' | 'transparentModal' | 'bottomSheet' | 'header' | 'plain';
  /** Written as a method, since only those may take less than the table gives: each screen knows its own route. */
  screen(props: ScreenProps): ReactNode | Promise<ReactNode>;
  /** Key of the text in the header. */
  title?: string;
  options?: ScreenOptions;
  /** The screen's name in the reports, where it differs from the route's. Seeing a route that has none is no event. */
  reportedAs?: string | null;
  /**
   * Links from e-mails, other people's messages and any web page may open it. Never for a gate, a call, a tool of testers
   * or a result that nothing has led to.
   */
  opensFromLinks?: true;
};

/** Every full screen of the app. Features add theirs when they join. */
export const screens = lateList<ScreenRow>();

export const findScreen = (name: string): ScreenRow | undefined => screens.get().find((row) => row.name === name);
