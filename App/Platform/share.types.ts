export type Shared = { title?: string; message?: string; url?: string };
export type ShareOptions = { dialogTitle?: string; subject?: string; tintColor?: string };

/** Whether the member shared it and with which app, if the system reveals it. */
export type ShareResult = { action: string; activityType?: string | null };

export interface Share {
  /** Opens the system's dialog for sharing. Browsers copy the link instead, and return undefined. */
  open(content: Shared, options?: ShareOptions): Promise<ShareResult | undefined>;
}
