import { LayoutAnimation, type LayoutAnimationConfig } from 'react-native';
import { device } from '../../Platform/device';

const fade = { type: 'easeInEaseOut', property: 'opacity' } as const;

const animationConfiguration: LayoutAnimationConfig | undefined =
  device.platform === 'ios'
    ? { duration: 300, create: { ...fade, delay: 300 }, update: fade, delete: fade }
    : undefined;

/** Lets the changes of the next drawing fade in. Only iPhones do this well. */
export function fadeIn(): void {
  if (animationConfiguration) LayoutAnimation.configureNext(animationConfiguration);
}
