import type { ComponentType } from 'react';
import type { Choice } from './classify';

export type ProviderListProps = {
  data: readonly Choice[];
  onPress: (provider: Choice) => void;
  onPressMoreOptions: (choice: Choice) => void;
};

/** What other features draw in a conversation. Each adds its own row. */
export const fromOtherFeatures: {
  /** A question about a place on the body. */
  BodyPart?: ComponentType;
  /** Practitioners to choose from, with their pictures. Without it they are plain choices. */
  ProviderList?: ComponentType<ProviderListProps>;
} = {};
