import { openExternal } from '../Platform/links';

/** For links to look something up, whose failure costs the member nothing. What a link asks for can name the member. */
export function openQuietly(url: string): void {
  openExternal(url).catch((error) => console.log('openUrl error', url.split('?')[0], error));
}
