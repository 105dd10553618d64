import type { DeepLinks, LinkEvent } from './deepLinks.types';
import { linkEventOf } from './linkEvent';
import { createListeners } from './listeners';

const listeners = createListeners<LinkEvent>();

/** In a browser no link leaves the app: it reads them itself. */
export const deepLinks: DeepLinks = {
  openUrl: (url) => void setTimeout(() => listeners.tell(linkEventOf(url))),
  subscribe(listener) {
    const firstLink = setTimeout(() => listener({ params: Object.fromEntries(new URLSearchParams(location.search)) }));
    const remove = listeners.add(listener);
    return () => {
      clearTimeout(firstLink);
      remove();
    };
  },
};
