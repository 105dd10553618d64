import { entryOf } from '@tessarin/shape';
import { useCallback, useEffect, useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { TessarinTouchableOpacity } from '../../Components/buttons/TessarinTouchableOpacity';
import { ResponsiveView } from '../../Components/layout/ResponsiveView';
import { Spinner } from '../../Components/motion/Spinner';
import { Glyph } from '../../Components/pictures/Glyph';
import { Typography } from '../../Components/texts/Typography';
import { handsFocusTo } from '../../Components/web/handsFocusTo';
import { I18n } from '../../I18n/I18n';
import { announce } from '../../Platform/announce';
import { useAppSelector } from '../../Store/hooks';
import { Colors, Metrics } from '../../Themes';
import { postOf } from '../posts/classify';
import { selectHistory } from '../state/history';
import { useChat } from './contexts';
import { isSameDay } from './dateLine';
import { EstimatedTimeComponent } from './EstimatedTimeComponent';
import { InputBar } from './InputBar';
import { offersChoices } from './LastPostExtras';
import { MessageList } from './MessageList';
import type { MessageListHandle } from './MessageList.types';
import { Notices } from './Notices';
import { PostProvider } from './Post';
import { TypingIndicator } from './TypingIndicator';
import { useOlderPosts } from './useOlderPosts';

/** Keeps the newest post visible. If the member has scrolled up, it reports that there is a new one instead. */
function useNewestPost() {
  const { conversation, order, lastPost, userId, users } = useChat();
  const list = useRef<MessageListHandle>(null);
  const isAtBottom = useRef(true);
  const [hasUnread, setHasUnread] = useState(false);

  const scrollToBottom = useCallback((isAnimated = true) => {
    isAtBottom.current = true;
    setHasUnread(false);
    list.current?.scrollToNewest(isAnimated);
  }, []);

  const onAtBottom = useCallback((isNowAtBottom: boolean) => {
    isAtBottom.current = isNowAtBottom;
    if (isNowAtBottom) setHasUnread(false);
  }, []);

  // biome-ignore lint/correctness/useExhaustiveDependencies: runs again for every new post
  useEffect(() => {
    // Members who have scrolled up also see what they send, such as a time that they have booked from an older card.
    const isFollowed = isAtBottom.current || lastPost?.isLocal;
    // The new post's row must be drawn first.
    if (isFollowed) setTimeout(scrollToBottom);
  }, [lastPost?.id, scrollToBottom]);

  // The care team's newest post is not always the last: messages that could not be sent stay below it.
  const postAt = (id?: string | number) => (conversation && id !== undefined ? postOf(conversation, id) : undefined);
  const newestOfOthers = postAt(order.find((id) => postAt(id)?.user_id !== userId));
  const announcedUntil = useRef(postAt(conversation?.order[0])?.create_at ?? 0);
  useEffect(() => {
    // After a post is taken back, an older one is the newest again, but not new.
    if (!newestOfOthers || newestOfOthers.create_at <= announcedUntil.current) return;
    announcedUntil.current = newestOfOthers.create_at;
    const author = users.find(({ id }) => id === newestOfOthers.user_id)?.nickname || I18n.t('Common.clinic');
    announce(`${author}: ${newestOfOthers.message}`);
    if (!isAtBottom.current) setHasUnread(true);
  }, [newestOfOthers, users]);

  return { list, hasUnread, scrollToBottom, onAtBottom };
}

/** Draws one post with the details of its neighbours that it needs. */
function usePostRows() {
  const { conversation, order, users, userId } = useChat();
  const { posts, pendingPosts } = conversation ?? {};
  const encounters = useAppSelector((state) => selectHistory(state).encounters);
  return useCallback(
    (index: number) => {
      const at = (place: number) => {
        const id = order[place];
        return id === undefined || !posts || !pendingPosts ? undefined : postOf({ posts, pendingPosts }, id);
      };
      const post = at(index);
      if (!post) return null;
      const older = at(index + 1);
      return (
        <PostProvider
          post={post}
          postUser={users.find(({ id }) => id === post.user_id)}
          isMember={post.user_id === userId}
          previousPostIsSameUser={older?.user_id === post.user_id}
          nextPostIsSameUser={at(index - 1)?.user_id === post.user_id}
          previousPostIsSameDay={older !== undefined && isSameDay(older.create_at, post.create_at)}
          encounter={entryOf(encounters, String(post.actionContext?.encounterId))}
          isLastPost={index === 0}
        />
      );
    },
    [posts, pendingPosts, order, users, userId, encounters],
  );
}

/**
 * Shown when the practitioner who looks after this conversation is typing in it. Below answer buttons, it would move
 * these from under the member's finger, who would then send another answer.
 */
function Typing() {
  const { channelId, episode, lastPost, typingEvent } = useChat();
  const { assigneeId, assigneePicture, assigneeFirstName } = episode;
  if (lastPost && offersChoices(lastPost)) return null;
  const isHere = typingEvent?.broadcast?.channel_id === channelId;
  if (!isHere || !assigneeId || !typingEvent.data?.user_id?.endsWith(String(assigneeId))) return null;
  return <TypingIndicator avatarSource={assigneePicture} assigneName={assigneeFirstName} />;
}

function WaitingTime() {
  const { queueId, waitingStats } = useChat().episode;
  const isShown = useAppSelector(
    ({ features }) =>
      features.showEstimationComponent && Boolean(features.showEstimatedComponentForQueues[String(queueId)]),
  );
  const position = waitingStats?.positionInQueue;
  return isShown && position !== undefined ? <EstimatedTimeComponent positionInQueue={position} /> : null;
}

/** The same element each time, so that the list is only drawn again when its posts change. */
const typing = <Typing />;

/** The button of an answer disappears. The text field would be no good place then: on phones, it opens the keyboard. */
const continuesAtOwnMessage = handsFocusTo('[data-message=own]');

/** Everything below the header of an open conversation. */
export function Conversation() {
  const { conversation, channelId, order } = useChat();
  const { list, hasUnread, scrollToBottom, onAtBottom } = useNewestPost();
  const onNearOldest = useOlderPosts(channelId, conversation);
  const renderPost = usePostRows();

  return (
    <View style={styles.container} {...continuesAtOwnMessage}>
      <Notices channelId={channelId} conversation={conversation} />
      <View style={styles.messages}>
        <MessageList ref={list} ids={order} renderPost={renderPost} onAtBottom={onAtBottom} onNearOldest={onNearOldest}>
          {typing}
        </MessageList>
        {conversation?.fetchingPosts && (
          <View style={styles.loading} pointerEvents="none">
            <Spinner size="small" color="text" testID="spinner" />
            <Typography variant="bodySmall">{I18n.t('ConversationScreen.loading')}</Typography>
          </View>
        )}
        {hasUnread && (
          <TessarinTouchableOpacity
            style={styles.unread}
            hitSlop={8}
            onPress={() => scrollToBottom()}
            analyticsName="Unread Messages"
          >
            <Glyph name="arrow-downward" size={20} color={Colors.textInverted} />
            <Typography variant="captionBold" style={styles.unreadText}>
              {I18n.t('ConversationScreen.unreadMessages')}
            </Typography>
          </TessarinTouchableOpacity>
        )}
      </View>
      <WaitingTime />
      <ResponsiveView>
        <InputBar scrollToBottom={scrollToBottom} />
      </ResponsiveView>
    </View>
  );
}

const floating = { boxShadow: '0 2px 8px rgba(0, 0, 0, 0.25)' };

const styles = StyleSheet.create({
  container: { flex: 1, width: '100%', paddingTop: 8 },
  messages: { flex: 1 },
  loading: {
    ...floating,
    position: 'absolute',
    top: 8,
    alignSelf: 'center',
    zIndex: 2,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 8,
    paddingHorizontal: Metrics.baseMargin,
    paddingVertical: 8,
    borderRadius: 20,
    backgroundColor: Colors.elementsBg,
  },
  unread: {
    ...floating,
    position: 'absolute',
    bottom: 12,
    alignSelf: 'center',
    flexDirection: 'row',
    alignItems: 'center',
    gap: 8,
    height: 36,
    paddingHorizontal: Metrics.baseMargin,
    borderRadius: Metrics.buttons.radius,
    backgroundColor: Colors.buttonPrimary,
  },
  unreadText: { color: Colors.textInverted },
});
