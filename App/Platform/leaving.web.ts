import type { AskBeforeLeaving } from './leaving.types';

/** The question and its buttons are the browser's own. */
const ask = (event: Event) => event.preventDefault();

/** How many things would be lost. */
let count = 0;

export const askBeforeLeaving: AskBeforeLeaving = () => {
  count += 1;
  window.addEventListener('beforeunload', ask);
  return () => {
    count -= 1;
    // Browsers keep pages with such a listener out of their cache for Back.
    if (count === 0) window.removeEventListener('beforeunload', ask);
  };
};
