import { entryOf } from '@tessarin/shape';
import { useSyncExternalStore } from 'react';
import { I18n } from '../../I18n/I18n';
import { getCurrentRouteName, navigationRef } from '../../Navigation/navigation';
import { CONVERSATION_ROUTES, NOTIFICATION_BLACKLIST_ROUTES } from '../../Navigation/routes';
import { isAtGate, isInStack, isLocked } from '../../Session/locks';
import { useAppSelector } from '../../Store/hooks';
import { selectChannel, selectHistory } from '../state/history';

/** The new message that the banner tells of, and whether it may. */
export type Notice = {
  postId?: string;
  channelId?: string;
  name: string;
  message?: string;
  avatarUrl?: string | null;
  /** The member is reading that very conversation. */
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
      // On the way in, the screen may be seen by somebody else, and a conversation would lead past what is asked.
      isInStack('tabbar') &&
      !isAtGate() &&
      !wasTakenBack &&
      !onConversationOfPost &&
      !NOTIFICATION_BLACKLIST_ROUTES.includes(routeName) &&
      // Questionnaires that run as a conversation are not in the inbox, and have no banner.
      orderedEpisodes.includes(inAppNotificationChannelId ?? ''),
  };
}
