import type { ComponentType } from 'react';
import { TextMessage } from '../conversation/TextMessage';
import type { AnyPost } from '../state/records';
import { AddressPicker } from './AddressPicker';
import { AddToCalendar } from './AddToCalendar';
import { BodyPartPost } from './BodyPartPost';
import { CarePlan } from './CarePlan';
import { Charge } from './Charge';
import { CmsContent } from './CmsContent';
import { isCalendar, isCmsContent, isFile, isResourseLink } from './classify';
import { File } from './File';
import { MicroApp } from './MicroApp';
import { PostWithMissingData } from './PostWithMissingData';
import { ResourceLink } from './ResourceLink';
import { VideoCall } from './VideoCall';

const isOfType =
  (...types: string[]) =>
  ({ props }: AnyPost) =>
    types.includes(String(props?.type));
const leadsTo =
  (action: string) =>
  ({ actionType }: AnyPost) =>
    actionType === action;

const isChoice = isOfType('prompt_choice_single', 'multiChoiceQuestion');

/** The component for each kind of post. The first row that matches is used. */
const renderers: readonly [suits: (post: AnyPost) => boolean, renderer: ComponentType][] = [
  [isFile, File],
  [leadsTo('charge'), Charge],
  [leadsTo('carePlan'), CarePlan],
  [leadsTo('videoCall'), VideoCall],
  [isOfType('findAddress.v1'), AddressPicker],
  [isOfType('microAppCta.v1'), MicroApp],
  [(post) => isChoice(post) && isCmsContent(post), CmsContent],
  [(post) => isChoice(post) && isCalendar(post), AddToCalendar],
  [isChoice, TextMessage],
  [isResourseLink, ResourceLink],
  [({ props }) => Boolean(props?.missingData), PostWithMissingData],
  [isOfType('bodyPartSelector.v1'), BodyPartPost],
];

export const getPostComponent = (post: AnyPost): ComponentType =>
  renderers.find(([suits]) => suits(post))?.[1] ?? TextMessage;
