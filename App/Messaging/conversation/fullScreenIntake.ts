import type { ChatChannel } from '../state/records';

/** The newest post of others decides: what the member answers changes nothing. */
export function wantsFullScreen(channel: ChatChannel | undefined, userId: string | null): boolean {
  const newest = channel?.order.find((id) => channel.posts[id]?.user_id !== userId);
  const props = channel?.posts[newest ?? '']?.props;
  return Boolean(props?.member_app_fullscreen) && !props?.missingData;
}
