import { isAllowedLink } from './allowedLink';
import type { OpenExternal } from './links.types';

export const openExternal: OpenExternal = async (url) => {
  if (!isAllowedLink(url)) throw new Error('This kind of link is not opened');
  if (!/^https?:/i.test(url)) {
    // Another program takes it, and the page stays.
    location.assign(url);
    return;
  }
  // The new window can't be asked whether it opened, since it must not know this one. But browsers block every window that
  // no press has called for.
  if (navigator.userActivation?.isActive === false) throw new Error('The browser blocked the new window');
  window.open(url, '_blank', 'noopener,noreferrer');
};
