import type { Reducer } from '@reduxjs/toolkit';
import type { ComponentType } from 'react';
import type { HomeWidgetProps } from '../Home/homeWidgets';
import type { TextGroup } from '../I18n/translator';
import type { AnswerForms } from '../Messaging/intakeForms';
import type { PostParts } from '../Messaging/posts/fromOtherFeatures';
import type { ScreenRow } from '../Navigation/screens';
import type { MemberWork } from '../Session/memberWork';
import type { Binding } from './bindings';
import type { LateSlices } from './rootReducer';

/**
 * The door of a room behind the tabs: all that the feature adds to the app. It holds what the first look at the home
 * needs; screens and routines are fetched when they are wanted.
 */
export type Feature = {
  /** Where the feature keeps what it knows. Its types are declared beside the door. */
  slices?: { readonly [Name in keyof LateSlices]?: Reducer<LateSlices[Name]> };
  /** Which routine answers which action. */
  routines?: readonly Binding[];
  /** What the feature does at certain points of a member's session. */
  session?: readonly MemberWork[];
  screens?: readonly ScreenRow[];
  /**
   * What the content layout can place on the home, by the names that it uses: a widget of Today as it is, since Today is
   * drawn first, and what fills a sub-tab as a `lazyScreen`.
   */
  home?: Readonly<Record<string, ComponentType<HomeWidgetProps>>>;
  /** What the feature draws in conversations. */
  posts?: PostParts;
  /** Its forms for questions of the intake, by the kind of question. Each comes as a `lazyScreen`. */
  answerForms?: AnswerForms;
  /** Drawn above all screens for as long as the app runs. */
  overlays?: Readonly<Record<string, ComponentType>>;
  texts?: { readonly en: TextGroup; readonly fr: TextGroup };
  /** Code that every signed-in start needs. Each part would otherwise be fetched when it is first asked for, one by one. */
  ahead?: readonly (() => Promise<unknown>)[];
  /** Fetched with the testers' tool box, into which it lays its own. */
  testerTools?: () => Promise<unknown>;
  /** Takes what other doors bring for this room. */
  receive?: (features: readonly Feature[]) => void;
};
