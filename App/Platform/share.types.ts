export type Shared = { title?: string; message?: string; url?: string };
export type ShareOptions = { dialogTitle?: string; subject?: string; tintColor?: string };

/** Whether the member sent it or thought better of it, and through what, where the system tells. */
export type ShareResult = { action: string; activityType?: string | null };

export interface Share {
  /** Offers something to other people. A browser copies the link, and has nothing to tell of it. */
  open(content: Shared, options?: ShareOptions): Promise<ShareResult | undefined>;
}
