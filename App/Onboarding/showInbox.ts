import { alertFailure } from '../Core/alertFailure';
import { openInbox } from '../Platform/inbox';

/** Takes a member who waits for a letter to where it will come. */
export function showInbox(): void {
  openInbox().catch(() => alertFailure('CannotOpenEmail'));
}
