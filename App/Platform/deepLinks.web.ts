import type { DeepLinks, LinkEvent } from './deepLinks.types';
import { linkEventOf } from './linkEvent';
import { createListeners } from './listeners';

const listeners = createListeners<LinkEvent>();

/**
 * The link that opened the page. The app listens for links only when it has nothing else to do, and by then a slow device
 * may have tidied up the address.
 */
const params = Object.fromEntries(new URLSearchParams(location.search));

/** In a browser no link leaves the app: it reads them itself. */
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
