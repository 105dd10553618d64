import { isAllowedLink } from './allowedLink';
import type { OpenExternal } from './links.types';

export const openExternal: OpenExternal = async (url) => {
  if (!isAllowedLink(url)) throw new Error('The app does not open this kind of link');
  if (!/^https?:/i.test(url)) {
    // Another program opens the link, and the page stays.
    location.assign(url);
    return;
  }
  // There is no way to check whether the window has opened, because it must not be connected to this one. But browsers
  // block all windows that don't follow a click.
  if (navigator.userActivation?.isActive === false) throw new Error('The browser blocked the new window');
  window.open(url, '_blank', 'noopener,noreferrer');
};
