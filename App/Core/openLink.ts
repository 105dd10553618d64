import { openExternal } from '../Platform/links';
import { alertFailure } from './alertFailure';

/** Opens a link that a member pressed, and says so when the system cannot. */
export function openLink(url: string): void {
  openExternal(url).catch(() => alertFailure(/^mailto:/i.test(url) ? 'CannotOpenEmail' : 'CannotOpenUrl'));
}
