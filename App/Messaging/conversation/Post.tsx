import { memo, useEffect, useMemo, useRef } from 'react';
import { StyleSheet, TouchableOpacity, View } from 'react-native';
import { Boundary } from '../../Components/layout/Boundary';
import { Typography } from '../../Components/texts/Typography';
import { I18n } from '../../I18n/I18n';
import { announce } from '../../Platform/announce';
import { readerRules } from '../../Platform/readerRules';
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

/** A row of the conversation. It is drawn again only when its own data changes. */
export const PostProvider = memo((row: PostContextValue) => (
  <PostContext.Provider value={row}>
    <Boundary name="a post" drawnFrom={row.post} fallback={() => isText(row.post.message) && <TextMessage />}>
      <Post />
    </Boundary>
  </PostContext.Provider>
));

/** Tells screen readers when a message could not be sent. Earlier failures are part of the text that they read. */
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
  const you = I18n.t('EpisodeComponent.you');
  return (
    <View style={nextPostIsSameUser ? styles.besideSameUser : styles.row}>
      {!previousPostIsSameDay && <DateLine at={post.create_at} />}
      {isMember ? (
        <>
          {/* Screen readers can't tell the author from the side on which a message is. */}
          <View role="group" aria-label={you} style={styles.ofMember}>
            {!readerRules.readsGroupNames && <View accessible aria-label={you} style={styles.unseen} />}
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

/** If the conversation stays open overnight, "today" must become "yesterday". */
function DateLine({ at }: { at: number }) {
  useMinute();
  return (
    <Typography variant="caption" align="center" style={styles.date}>
      {dateLine(at)}
    </Typography>
  );
}

/** The author's name, above the first of several messages in a row. */
function AuthorLine() {
  const { postUser, previousPostIsSameUser, previousPostIsSameDay } = usePost();
  if (previousPostIsSameUser && previousPostIsSameDay) return null;
  return (
    <Typography variant="caption" style={styles.author}>
      {postUser?.nickname || I18n.t('Common.clinic')}
    </Typography>
  );
}

/** Says that a long press opens the menu, but also opens it at a short one, since not everyone can do that. */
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
  // Nobody sees it, but screen readers skip views without a size.
  unseen: { position: 'absolute', top: 0, left: 0, width: 1, height: 1 },
  ofCareTeam: { flexDirection: 'row', alignItems: 'flex-end' },
  author: { ...Fonts.style.caption, marginBottom: 4, marginLeft: 48, color: Colors.textSecondary },
  error: { alignSelf: 'flex-end', justifyContent: 'center', minHeight: 44 },
  errorText: { textAlign: 'right', color: Colors.errorText },
});
