import type { OpenPermissionPage } from './permissionPage.types';

/**
 * Opens the page in place of the app: browsers would block a new window, because the address isn't known until some
 * time after the click.
 */
export const openPermissionPage: OpenPermissionPage = async (url) => {
  if (!/^https?:/i.test(url)) throw new Error('Not a web page');
  location.assign(url);
};
