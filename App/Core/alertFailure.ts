import { I18n } from '../I18n/I18n';
import { alert } from '../Platform/alert';

type Failure = 'CannotAddToCalendar' | 'CannotOpenEmail' | 'CannotOpenUrl' | 'ImagePicker.errorAlert';

/** Shows an alert about a failure, with the texts of its group. */
export function alertFailure(failure: Failure): void {
  const text = I18n.group(failure);
  alert(text('title'), text('body'), [{ text: text('ok') }]);
}
