import { I18n } from '../I18n/I18n';
import { alert } from '../Platform/alert';

/** Tells the member that something did not work. `texts` is the key that holds the alert's title, body and button ("ok"). */
export const alertFailure = (texts: string): void =>
  alert(I18n.t(`${texts}.title`), I18n.t(`${texts}.body`), [{ text: I18n.t(`${texts}.ok`) }]);
