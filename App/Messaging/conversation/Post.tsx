import { memo, useEffect, useMemo, useRef } from 'react';
import { StyleSheet, TouchableOpacity, View } from 'react-native';
import { Boundary } from '../../Components/layout/Boundary';
import { Typography } from '../../Components/texts/Typography';
import { I18n } from '../../I18n/I18n';
import { announce } from '../../Platform/announce';
import { Colors } from '../../Themes/colors';
import { Fonts } from '../../Themes/fonts';
import { useMinute } from '../inbox/useMinute';
import { onlyDisplayedWhenLastPost } from '../posts/classify';
import { getPostComponent } from '../posts/getPostComponent';
import { PostContext, type PostContextValue, usePost } from './contexts';
import { dateLine } from './dateLine';
import { LastPostExtras } from './LastPostExtras';
import { PostAvatar } from './PostAvatar';
import { PostReceipt } from './PostReceipt';
import { TextMessage } from './TextMessage';
import { usePostMenu } from './usePostMenu';

const isText = (message: unknown) => typeof message === 'string';

/** A row of the conversation. It is drawn anew only when something of its own has changed. */
export const PostProvider = memo((row: PostContextValue) => (
  <PostContext.Provider value={row}>
    <Boundary name="a post" drawnFrom={row.post} fallback={() => isText(row.post.message) && <TextMessage />}>
      <Post />
    </Boundary>
  </PostContext.Provider>
));

/** Tells screen readers that a message could not be sent. Those that failed earlier are found by reading. */
function useFailureAnnounced(hasFailed: boolean) {
  const hadFailed = useRef(hasFailed);
  useEffect(() => {
    if (hasFailed && !hadFailed.current) announce(I18n.t('ConversationScreen.errorSending'));
    hadFailed.current = hasFailed;
  }, [hasFailed]);
}

function Post() {
  const { post, isMember, isLastPost, nextPostIsSameUser, previousPostIsSameDay } = usePost();
  useFailureAnnounced(post.props?.failed === true);
  const Renderer = useMemo(() => getPostComponent(post), [post]);
  if (!isLastPost && onlyDisplayedWhenLastPost(post)) return null;
  return (
    <View style={nextPostIsSameUser ? styles.besideSameUser : styles.row}>
      {!previousPostIsSameDay && <DateLine at={post.create_at} />}
      {isMember ? (
        <>
          {/* Which side a message stands on says nothing to those who listen. */}
          <View role="group" aria-label={I18n.t('EpisodeComponent.you')} style={styles.ofMember}>
            <Renderer />
          </View>
          {isLastPost && <LastPostExtras />}
          {post.props?.failed ? <SendingError /> : isLastPost && <PostReceipt />}
        </>
      ) : (
        <>
          <AuthorLine />
          <View style={styles.ofCareTeam}>
            <PostAvatar />
            <Renderer />
          </View>
          {isLastPost && <LastPostExtras />}
        </>
      )}
    </View>
  );
}

/** What is "today" is "yesterday" in the morning, when the conversation was left open overnight. */
function DateLine({ at }: { at: number }) {
  useMinute();
  return (
    <Typography variant="caption" align="center" style={styles.date}>
      {dateLine(at)}
    </Typography>
  );
}

/** Above the first of what somebody has written in a row. */
function AuthorLine() {
  const { postUser, previousPostIsSameUser, previousPostIsSameDay } = usePost();
  if (previousPostIsSameUser && previousPostIsSameDay) return null;
  return (
    <Typography variant="caption" style={styles.author}>
      {postUser?.nickname || I18n.t('Common.clinic')}
    </Typography>
  );
}

/** Says what a long press does, and does it: not everybody can hold a finger or a mouse still. */
function SendingError() {
  const { openPostMenu, actionSheet } = usePostMenu();
  return (
    <>
      <TouchableOpacity accessibilityRole="button" onPress={openPostMenu} style={styles.error}>
        <Typography variant="caption" style={styles.errorText}>
          {I18n.t('ConversationScreen.errorSending')}
        </Typography>
      </TouchableOpacity>
      {actionSheet}
    </>
  );
}

const styles = StyleSheet.create({
  row: { width: '100%', marginBottom: 12 },
  besideSameUser: { width: '100%', marginBottom: 4 },
  date: { marginTop: 8, marginBottom: 16 },
  ofMember: { flexDirection: 'row', justifyContent: 'flex-end' },
  ofCareTeam: { flexDirection: 'row', alignItems: 'flex-end' },
  author: { ...Fonts.style.caption, marginBottom: 4, marginLeft: 48, color: Colors.textSecondary },
  error: { alignSelf: 'flex-end', justifyContent: 'center', minHeight: 44 },
  errorText: { textAlign: 'right', color: Colors.errorText },
});
