import type { Middleware, Reducer } from '@reduxjs/toolkit';
import type { ComponentType } from 'react';
import type { HomeWidgetProps } from '../Home/homeWidgets';
import type { TextGroup } from '../I18n/translator';
import type { AnswerForms } from '../Messaging/intakeForms';
import type { PostParts } from '../Messaging/posts/fromOtherFeatures';
import type { ScreenRow } from '../Navigation/screens';
import type { MemberWork } from '../Session/memberWork';
import type { Binding } from './bindings';
import type { LateSlices, RootState } from './rootReducer';

/**
 * Everything that a feature adds to the app. Each `feature.ts` is part of the code for the home, so it imports screens
 * and routines only when they are needed.
 */
export type Feature = {
  /** The feature's part of the state. Declare its types in the same `feature.ts`. */
  slices?: { readonly [Name in keyof LateSlices]?: Reducer<LateSlices[Name]> };
  /** Which routine answers which action. */
  routines?: readonly Binding[];
  /** Sees every action before the slices do, for requests that must be sent before any routine runs. */
  middleware?: Middleware<object, RootState>;
  /** What the feature does at certain points of a member's session. */
  session?: readonly MemberWork[];
  screens?: readonly ScreenRow[];
  /**
   * Components that the content layout can place on the home, by the layout's names. Widgets on Today are given
   * directly, because Today is drawn first. The contents of sub-tabs are given as a `lazyScreen`.
   */
  home?: Readonly<Record<string, ComponentType<HomeWidgetProps>>>;
  /** Components for posts in conversations. */
  posts?: PostParts;
  /** Forms for the intake's questions, by the kind of question. Each is given as a `lazyScreen`. */
  answerForms?: AnswerForms;
  /** Components that are drawn above all screens for as long as the app runs. */
  overlays?: Readonly<Record<string, ComponentType>>;
  /** Declare the English ones in the same `feature.ts`, so that the compiler knows their keys. */
  texts?: { readonly en: TextGroup; readonly fr: TextGroup };
  /**
   * Code that every signed-in start needs. Loading it ahead saves members from waiting for one part after the other.
   */
  ahead?: readonly (() => Promise<unknown>)[];
  /** Loaded together with the testers' tool box. It adds the feature's own tools. */
  testerTools?: () => Promise<unknown>;
  /** Gets all features, to collect what they add to this one. */
  receive?: (features: readonly Feature[]) => void;
};
