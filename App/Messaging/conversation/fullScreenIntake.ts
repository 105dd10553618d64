import type { ComponentType } from 'react';
import type { ChatChannel } from '../state/records';
import type { ConversationProps } from './ConversationScreen';

/** Takes the chat's place when the bot wants the whole screen for its questions. Nothing until there is such a screen. */
export const IntakeScreen: ComponentType<ConversationProps> | undefined = undefined;

/** The newest post of others decides: what the member answers changes nothing. */
export function wantsFullScreen(channel: ChatChannel | undefined, userId: string | null): boolean {
  const newest = channel?.order.find((id) => channel.posts[id]?.user_id !== userId);
  const props = channel?.posts[newest ?? '']?.props;
  return Boolean(props?.member_app_fullscreen) && !props?.missingData;
}
