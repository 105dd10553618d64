import { I18n } from '../I18n/I18n';
import { alert } from '../Platform/alert';
import { openInbox } from '../Platform/inbox';

/** Opens the mail app for members who are waiting for an e-mail. */
export function showInbox(): void {
  openInbox().catch(() =>
    alert(I18n.t('CannotOpenEmail.title'), I18n.t('CannotOpenEmail.body'), [{ text: I18n.t('CannotOpenEmail.ok') }]),
  );
}
