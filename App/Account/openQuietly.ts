import { openExternal } from '../Platform/links';

/**
 * Opens links that members can do without, so a failure isn't shown. The log omits the query, which may contain names.
 */
export function openQuietly(url: string): void {
  openExternal(url).catch((error) => console.log('openUrl error', url.split('?')[0], error));
}
