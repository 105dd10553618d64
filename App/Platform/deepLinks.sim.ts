import type { DeepLinks } from './deepLinks.types';
import { linkEventOf } from './linkEvent';
import { simulatedPhone } from './simulatedPhone';

/** The real service, too, keeps the last link for whoever listens too late. */
let lastLink = simulatedPhone.launchLink;
simulatedPhone.onLink((url) => {
  lastLink = url;
});

export const deepLinks: DeepLinks = {
  openUrl: (url) => void setTimeout(() => simulatedPhone.openLink(url)),
  subscribe(listener) {
    const earlier = lastLink;
    const firstLink = setTimeout(() => earlier && listener(linkEventOf(earlier)));
    const remove = simulatedPhone.onLink((url) => listener(linkEventOf(url)));
    return () => {
      clearTimeout(firstLink);
      remove();
    };
  },
};
