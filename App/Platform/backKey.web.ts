import type { BackKey } from './backKey.types';

/** Browsers have no back key; `browserBack.web.ts` handles their Back button. */
export const backKey: BackKey = { onPress: () => () => {} };
