import type { OpenInbox } from './inbox.types';

/** A page can only ask for a new letter. */
export const openInbox: OpenInbox = async () => {
  throw new Error('A browser has no mail program that it could open');
};
