import { ImpactFeedbackStyle, impactAsync } from 'expo-haptics';

/** A tap that the hand feels. Phones without a motor, or with it switched off, stay still. */
export const impactLight = (): void => void impactAsync(ImpactFeedbackStyle.Light).catch(() => {});
