import type { ComponentType, ReactNode } from 'react';
import type { ConversationProps } from '../conversation/ConversationScreen';
import { type AnswerForms, receiveAnswerForms } from '../intakeForms';
import type { Choice } from './classify';

export type ProviderListProps = {
  data: readonly Choice[];
  onPress: (provider: Choice) => void;
  onPressMoreOptions: (choice: Choice) => void;
};

/** What other features can draw in a conversation. */
export type PostParts = {
  /** A question about a place on the body. `message` is what it says, in a bubble. */
  BodyPart?: ComponentType<{ message: ReactNode }>;
  /** Practitioners to choose from, with their pictures. Without it they are plain choices. */
  ProviderList?: ComponentType<ProviderListProps>;
  /** Takes the chat's place when the bot wants the whole screen for its questions. */
  IntakeScreen?: ComponentType<ConversationProps>;
};

export const fromOtherFeatures: PostParts = {};

/** `answerForms`: for questions on the whole screen, by their kind. */
type Door = { posts?: PostParts; answerForms?: AnswerForms };

export function receivePosts(features: readonly Door[]): void {
  for (const { posts, answerForms = {} } of features) {
    Object.assign(fromOtherFeatures, posts);
    receiveAnswerForms(answerForms);
  }
}
