import { I18n } from '../I18n/I18n';
import { alert } from '../Platform/alert';
import { openExternal } from '../Platform/links';

/** Opens a link that the member has pressed, and shows an alert if the system can't open it. */
export function openLink(url: string): void {
  openExternal(url).catch(() => {
    const texts = /^mailto:/i.test(url) ? 'CannotOpenEmail' : 'CannotOpenUrl';
    alert(I18n.t(`${texts}.title`), I18n.t(`${texts}.body`), [{ text: I18n.t(`${texts}.ok`) }]);
  });
}
