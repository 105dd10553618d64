import { I18n } from '../I18n/I18n';
import { alert } from '../Platform/alert';

/** Shows an alert about a failure. `texts` is the key of a group with the texts "title", "body" and "ok". */
export const alertFailure = (texts: string): void =>
  alert(I18n.t(`${texts}.title`), I18n.t(`${texts}.body`), [{ text: I18n.t(`${texts}.ok`) }]);
