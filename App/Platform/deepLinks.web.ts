import type { DeepLinks, LinkEvent } from './deepLinks.types';
import { linkEventOf } from './linkEvent';
import { createListeners } from './listeners';

const listeners = createListeners<LinkEvent>();

/**
 * The link that opened the page. It is read right away, because the app only listens for links when it is idle, and may
 * have removed the parameters from the address before that.
 */
const params = Object.fromEntries(new URLSearchParams(location.search));

/** In browsers, the app reads links itself. */
export const deepLinks: DeepLinks = {
  openUrl: (url) => void setTimeout(() => listeners.tell(linkEventOf(url))),
  subscribe(listener) {
    const firstLink = setTimeout(() => listener({ params }));
    const remove = listeners.add(listener);
    return () => {
      clearTimeout(firstLink);
      remove();
    };
  },
};
