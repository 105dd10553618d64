import { entryOf } from '@tessarin/shape';
import { useSyncExternalStore } from 'react';
import { I18n } from '../../I18n/I18n';
import { getCurrentRouteName, navigationRef } from '../../Navigation/navigation';
import { CONVERSATION_ROUTES, NOTIFICATION_BLACKLIST_ROUTES } from '../../Navigation/routes';
import { isAtGate, isInStack, isLocked } from '../../Session/locks';
import { useAppSelector } from '../../Store/hooks';
import { selectChannel, selectHistory } from '../state/history';

/** The new message for the banner, and whether the banner may be shown. */
export type Notice = {
  postId?: string;
  channelId?: string;
  name: string;
  message?: string;
  avatarUrl?: string | null;
  /** The member is already reading the message's conversation. */
  onConversationOfPost: boolean;
  shouldNotify: boolean;
};

const followNavigation = (listener: () => void) => navigationRef.addListener('state', listener);

export function useNotice(): Notice {
  const routeName = useSyncExternalStore(followNavigation, getCurrentRouteName) ?? '';
  const isAppLocked = useAppSelector(isLocked);
  const { inAppNotificationPostId, inAppNotificationChannelId, currentChannelId, practitioners, orderedEpisodes } =
    useAppSelector(selectHistory);
  const channel = useAppSelector((state) => selectChannel(state, inAppNotificationChannelId));
  const post = channel && entryOf(channel.posts, inAppNotificationPostId);
  const wasTakenBack = !channel?.order.includes(inAppNotificationPostId ?? '');
  const author = entryOf(practitioners, post?.user_id);

  const onConversationOfPost = CONVERSATION_ROUTES.includes(routeName) && post?.channel_id === currentChannelId;
  return {
    postId: post?.id,
    channelId: post?.channel_id,
    name: author?.nickname || I18n.t('Common.clinic'),
    message: post?.message,
    avatarUrl: author?.avatar_url,
    onConversationOfPost,
    shouldNotify:
      !isAppLocked &&
      // During sign-in, another person may see the screen, and opening a conversation would skip the next steps.
      isInStack('tabbar') &&
      !isAtGate() &&
      !wasTakenBack &&
      !onConversationOfPost &&
      !NOTIFICATION_BLACKLIST_ROUTES.includes(routeName) &&
      // Questionnaires also run as conversations, but aren't in the inbox and get no banner.
      orderedEpisodes.includes(inAppNotificationChannelId ?? ''),
  };
}
