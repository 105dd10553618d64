import { I18n } from '../I18n/I18n';
import { alert } from '../Platform/alert';
import { call, delay, type Routine } from '../Store/effects';

/** Explains why a request failed, and waits until the member has closed the alert. */
export function* handleNonRetryableRequestFailure(
  message: string,
  title: string = I18n.t('error.alert.title'),
): Routine {
  // If a window above the screen is still closing, it would close the alert, too.
  yield* delay(100);
  const show = () =>
    new Promise<void>((read) => {
      alert(title, message, [{ text: I18n.t('error.alert.ok'), onPress: read }], { cancelable: false });
    });
  yield* call(show);
}
