export type ShareContent = { title?: string; message?: string; url?: string };
/** What became of it, and where the member has sent it. */
export type ShareResult = { action: string; activityType?: string | null };

export interface Share {
  /** Nothing comes back where the link is only copied. */
  share(content: ShareContent): Promise<ShareResult | undefined>;
}
