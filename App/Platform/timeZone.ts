/** The name of the device's time zone, such as "America/Toronto". It changes when the member travels. */
export const timeZoneNow = (): string => Intl.DateTimeFormat().resolvedOptions().timeZone;
