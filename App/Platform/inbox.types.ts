/** Opens the device's mail program at the inbox. Rejects if there is none. */
export type OpenInbox = () => Promise<void>;
