import settings from 'deployment-settings';
import { paramsOfClick } from './clickedLink';
import type { DeepLinks, LinkEvent } from './deepLinks.types';
import { linkEventOf } from './linkEvent';
import { simulatedPhone } from './simulatedPhone';

/** Short links lead to an address with the number of the click. */
async function eventOf(url: string): Promise<LinkEvent> {
  try {
    const address = url.startsWith(settings.SHARE_LINKS) ? (await fetch(url)).url : url;
    const click = new URL(address).searchParams.get('_branch_match_id');
    return click ? { params: await paramsOfClick(click) } : linkEventOf(address);
  } catch (error) {
    return { error };
  }
}

/** Like the real service, keeps the last link for listeners that subscribe later. */
let lastLink = simulatedPhone.launchLink;
simulatedPhone.onLink((url) => {
  lastLink = url;
});

export const deepLinks: DeepLinks = {
  openUrl: (url) => void setTimeout(() => simulatedPhone.openLink(url)),
  subscribe(listener) {
    const earlier = lastLink;
    const tell = async (url: string) => listener(await eventOf(url));
    const firstLink = setTimeout(() => earlier && tell(earlier));
    const remove = simulatedPhone.onLink(tell);
    return () => {
      clearTimeout(firstLink);
      remove();
    };
  },
};
