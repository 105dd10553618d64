import settings from 'deployment-settings';
import type { DeepLinks, LinkEvent } from './deepLinks.types';
import { linkEventOf } from './linkEvent';
import { simulatedPhone } from './simulatedPhone';

/** Shared links are short. Only the service that made them knows where they lead. */
async function eventOf(url: string): Promise<LinkEvent> {
  if (!url.startsWith(settings.SHARE_LINKS)) return linkEventOf(url);
  try {
    return linkEventOf((await fetch(url)).url);
  } catch (error) {
    return { error };
  }
}

/** The real service, too, keeps the last link for whoever listens too late. */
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
