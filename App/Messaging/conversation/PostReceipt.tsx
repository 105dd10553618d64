import { StyleSheet, View } from 'react-native';
import { Typography } from '../../Components/texts/Typography';
import { timeAgo } from '../../I18n/dates';
import { I18n } from '../../I18n/I18n';
import { useAppSelector } from '../../Store/hooks';
import { useChat, usePost } from './contexts';

/** When the practitioner who looks after the conversation has read the post, if they have. */
function useReadAt(createdAt: number): number | undefined {
  const { episode, episodeMembers, users } = useChat();
  const isOn = useAppSelector(({ features }) => features.readReceipts);
  if (!isOn || !episode.assigneeId) return undefined;
  const assignee = users.find(({ app_id }) => app_id === String(episode.assigneeId));
  const lastViewedAt = assignee && episodeMembers.find(({ userId }) => userId === assignee.id)?.lastViewedAt;
  return lastViewedAt && lastViewedAt >= createdAt ? lastViewedAt : undefined;
}

/** Whether the member's newest post was sent, delivered or read. */
export function PostReceipt() {
  const { post } = usePost();
  const readAt = useReadAt(post.create_at);
  // A post that is still being sent has the device's time, which may be earlier than the last reading.
  if (post.isLocal) return null;
  if (readAt) {
    return (
      <View style={styles.line} testID="read-receipt">
        <Typography variant="captionBold">{I18n.t('ConversationScreen.receipt.read')}</Typography>
        <Typography variant="caption">{timeAgo(readAt)}</Typography>
      </View>
    );
  }
  return (
    <View style={styles.line} testID="delivered-receipt">
      <Typography variant="caption">{I18n.t('ConversationScreen.receipt.delivered')}</Typography>
    </View>
  );
}

const styles = StyleSheet.create({
  line: { flexDirection: 'row', alignItems: 'center', justifyContent: 'flex-end', gap: 2, marginTop: 4 },
});
