import type { AskBeforeLeaving } from './leaving.types';

/** The browser supplies the question and its buttons. */
const ask = (event: Event) => event.preventDefault();

/** The number of callers that want the question. */
let count = 0;

export const askBeforeLeaving: AskBeforeLeaving = () => {
  count += 1;
  window.addEventListener('beforeunload', ask);
  return () => {
    count -= 1;
    // Remove the listener, because it prevents browsers from caching the page for their Back button.
    if (count === 0) window.removeEventListener('beforeunload', ask);
  };
};
