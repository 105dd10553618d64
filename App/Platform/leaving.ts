import type { AskBeforeLeaving } from './leaving.types';

/** A phone's app has no page that could be closed by mistake. */
export const askBeforeLeaving: AskBeforeLeaving = () => () => {};
