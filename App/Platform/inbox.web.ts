import type { OpenInbox } from './inbox.types';

/** A page can only open a new e-mail, not the inbox. */
export const openInbox: OpenInbox = async () => {
  throw new Error('Browsers cannot open the inbox of a mail program');
};
