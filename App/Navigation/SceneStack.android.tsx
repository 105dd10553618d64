import { useLocale } from '@react-navigation/native';
import { type StackNavigationOptions, StackView, TransitionPresets } from '@react-navigation/stack';
import type { ComponentProps } from 'react';
import type { SceneStackProps } from './SceneStack.types';

const modal: StackNavigationOptions = {
  ...TransitionPresets.ModalPresentationIOS,
  cardShadowEnabled: true,
  cardOverlayEnabled: true,
  detachPreviousScreen: false,
};

/** The card stack supports fewer presentations than the native one. */
const cards: Readonly<Record<string, StackNavigationOptions>> = {
  modal: { ...modal, presentation: 'modal' },
  transparentModal: { ...modal, presentation: 'transparentModal', gestureResponseDistance: 1000 },
  containedTransparentModal: { presentation: 'transparentModal', detachPreviousScreen: false },
};

export function SceneStack({ state, descriptors, describe, navigation }: SceneStackProps) {
  const { direction } = useLocale();
  const asCards = Object.entries(descriptors).map(([key, descriptor]) => {
    const options = { ...descriptor.options, ...cards[descriptor.options.presentation ?? 'card'] };
    return [key, { ...descriptor, options }];
  });
  const view = { state, describe, navigation, direction, descriptors: Object.fromEntries(asCards) };
  // Both stacks of the library use the same router, but have different types.
  return <StackView {...(view as unknown as ComponentProps<typeof StackView>)} />;
}
