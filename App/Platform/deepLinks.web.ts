import type { DeepLinks, LinkEvent } from './deepLinks.types';
import { createListeners } from './listeners';

const listeners = createListeners<LinkEvent>();

/** Links of the deep-link service name their destination in a parameter; of any other, the address itself is read. */
function eventOf(url: string): LinkEvent {
  const query = url.split('#')[0]?.split('?')[1] ?? '';
  const params = Object.fromEntries(new URLSearchParams(query));
  return { params: '$deeplink_path' in params ? params : { '+non_branch_link': url } };
}

/** In a browser no link leaves the app: it reads them itself. */
export const deepLinks: DeepLinks = {
  openUrl: (url) => void setTimeout(() => listeners.tell(eventOf(url))),
  subscribe(listener) {
    const firstLink = setTimeout(() => listener({ params: Object.fromEntries(new URLSearchParams(location.search)) }));
    const remove = listeners.add(listener);
    return () => {
      clearTimeout(firstLink);
      remove();
    };
  },
};
