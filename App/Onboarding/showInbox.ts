import { alertFailure } from '../Core/alertFailure';
import { openInbox } from '../Platform/inbox';

/** Opens the mail app for members who are waiting for an e-mail. */
export function showInbox(): void {
  openInbox().catch(() => alertFailure('CannotOpenEmail'));
}
