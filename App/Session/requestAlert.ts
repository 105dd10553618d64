import { I18n } from '../I18n/I18n';
import { alert } from '../Platform/alert';
import { call, delay, type Routine } from '../Store/effects';

/** Says why a request failed, and goes on when the member has read it. */
export function* handleNonRetryableRequestFailure(
  message: string,
  title: string = I18n.t('error.alert.title'),
): Routine {
  // A loading layer that still covers the screen would take the alert away with it.
  yield* delay(100);
  const show = () =>
    new Promise<void>((read) => {
      alert(title, message, [{ text: I18n.t('error.alert.ok'), onPress: read }], { cancelable: false });
    });
  yield* call(show);
}
