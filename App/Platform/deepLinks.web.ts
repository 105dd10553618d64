import { paramsOfClick } from './clickedLink';
import type { DeepLinks, LinkEvent } from './deepLinks.types';
import { linkEventOf } from './linkEvent';
import { createListeners } from './listeners';

const LONGEST_WAIT = 3000;

const listeners = createListeners<LinkEvent>();

/** The app follows only the first link that it hears of, so this waits for the link service, but not for long. */
async function readLink(): Promise<Record<string, unknown>> {
  const inAddress = Object.fromEntries(new URLSearchParams(location.search));
  const { _branch_match_id: click } = inAddress;
  if (!click) return inAddress;
  const tooLate = new Promise<undefined>((resolve) => void setTimeout(resolve, LONGEST_WAIT));
  return (await Promise.race([paramsOfClick(click).catch(() => undefined), tooLate])) ?? inAddress;
}

/**
 * The link that opened the page. It is read right away, because the app only listens for links when it is idle, and may
 * have removed the parameters from the address before that.
 */
const firstLink = readLink();

/** In browsers, the app reads links itself. */
export const deepLinks: DeepLinks = {
  openUrl: (url) => void setTimeout(() => listeners.tell(linkEventOf(url))),
  subscribe(listener) {
    let isListening = true;
    firstLink.then((params) => isListening && listener({ params }));
    const remove = listeners.add(listener);
    return () => {
      isListening = false;
      remove();
    };
  },
};
