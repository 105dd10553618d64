import type { ComponentType, ReactNode } from 'react';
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
};

export const fromOtherFeatures: PostParts = {};

export function receivePosts(features: readonly { posts?: PostParts }[]): void {
  for (const { posts } of features) Object.assign(fromOtherFeatures, posts);
}
