import type { DeepLinks } from './deepLinks.types';
import { linkEventOf } from './linkEvent';
import { simulatedPhone } from './simulatedPhone';

export const deepLinks: DeepLinks = {
  openUrl: (url) => void setTimeout(() => simulatedPhone.openLink(url)),
  subscribe(listener) {
    const { launchLink } = simulatedPhone;
    const firstLink = setTimeout(() => launchLink && listener(linkEventOf(launchLink)));
    const remove = simulatedPhone.onLink((url) => listener(linkEventOf(url)));
    return () => {
      clearTimeout(firstLink);
      remove();
    };
  },
};
