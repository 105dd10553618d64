import type { RefObject } from 'react';

/**
 * Keeps an element in its ref while another screen covers this one. React would empty the ref then, although a covered
 * frame goes on loading and sending messages.
 */
export const lasting =
  <Target>(ref: RefObject<Target | null>) =>
  (target: Target | null) => {
    if (target) ref.current = target;
  };
