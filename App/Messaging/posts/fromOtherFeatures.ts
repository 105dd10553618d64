import type { ComponentType, ReactNode } from 'react';
import type { ConversationProps } from '../conversation/ConversationScreen';
import { type AnswerForms, receiveAnswerForms } from '../intakeForms';
import type { Choice } from './classify';

export type ProviderListProps = {
  data: readonly Choice[];
  onPress: (provider: Choice) => void;
  onPressMoreOptions: (choice: Choice) => void;
};

/** Components of other features that the conversation uses. */
export type PostParts = {
  /** A question about a part of the body. `message` is the bubble with its text. */
  BodyPart?: ComponentType<{ message: ReactNode }>;
  /** Practitioners to choose from, with their pictures. Without this component, they are shown as plain choices. */
  ProviderList?: ComponentType<ProviderListProps>;
  /** Replaces the chat when the bot asks its questions on the whole screen. */
  IntakeScreen?: ComponentType<ConversationProps>;
};

export const fromOtherFeatures: PostParts = {};

/** `answerForms`: the forms for questions on the whole screen, by type. */
type FeatureParts = { posts?: PostParts; answerForms?: AnswerForms };

export function receivePosts(features: readonly FeatureParts[]): void {
  for (const { posts, answerForms = {} } of features) {
    Object.assign(fromOtherFeatures, posts);
    receiveAnswerForms(answerForms);
  }
}
