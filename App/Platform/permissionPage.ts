import { openExternal } from './links';
import type { OpenPermissionPage } from './permissionPage.types';

export const openPermissionPage: OpenPermissionPage = async (url) => {
  if (!/^https?:/i.test(url)) throw new Error('Not a web page');
  await openExternal(url);
};
