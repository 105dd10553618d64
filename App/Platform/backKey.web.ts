import type { BackKey } from './backKey.types';

/** A browser's Back leaves the page of its history, whatever the app wants. */
export const backKey: BackKey = { onPress: () => () => {} };
