import { ImpactFeedbackStyle, impactAsync } from 'expo-haptics';

/** A light vibration. Does nothing on phones without this feature, or if it is switched off. */
export const impactLight = (): void => void impactAsync(ImpactFeedbackStyle.Light).catch(() => {});
