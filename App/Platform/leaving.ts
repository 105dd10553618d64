import type { AskBeforeLeaving } from './leaving.types';

/** Apps on phones have no page that could be closed by mistake. */
export const askBeforeLeaving: AskBeforeLeaving = () => () => {};
