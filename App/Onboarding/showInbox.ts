import { I18n } from '../I18n/I18n';
import { alert } from '../Platform/alert';
import { openInbox } from '../Platform/inbox';

/** Takes a member who waits for a letter to where it will come. */
export function showInbox(): void {
  openInbox().catch(() =>
    alert(I18n.t('CannotOpenEmail.title'), I18n.t('CannotOpenEmail.body'), [{ text: I18n.t('CannotOpenEmail.ok') }]),
  );
}
