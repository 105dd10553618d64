import type { OpenPermissionPage } from './permissionPage.types';

/** In the place of the app: its address comes after a wait, when browsers open no new window any more. */
export const openPermissionPage: OpenPermissionPage = async (url) => {
  if (!/^https?:/i.test(url)) throw new Error('No web page');
  location.assign(url);
};
