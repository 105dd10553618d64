import { openExternal } from '../Platform/links';
import { alertFailure } from './alertFailure';

/** Opens a link that the member has pressed, and shows an alert if the system can't open it. */
export function openLink(url: string): void {
  openExternal(url).catch(() => alertFailure(/^mailto:/i.test(url) ? 'CannotOpenEmail' : 'CannotOpenUrl'));
}
