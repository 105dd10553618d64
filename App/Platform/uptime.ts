/** Milliseconds since the app started, the time in the background included. */
export const uptime = async (): Promise<number> => performance.now();
