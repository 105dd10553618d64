/** Opens the device's mail program where it lists what has come, not at a new letter. Fails where there is none. */
export type OpenInbox = () => Promise<void>;
