import settings from 'deployment-settings';
import { paramsOfClick } from './clickedLink';
import type { DeepLinks, LinkEvent } from './deepLinks.types';
import { linkEventOf } from './linkEvent';
import { simulatedPhone } from './simulatedPhone';

/** Short links are resolved by the service that created them. */
async function eventOf(url: string): Promise<LinkEvent> {
  if (!url.startsWith(settings.SHARE_LINKS)) return linkEventOf(url);
  try {
    const { searchParams } = new URL((await fetch(url)).url);
    return { params: await paramsOfClick(searchParams.get('_branch_match_id') ?? '') };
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
