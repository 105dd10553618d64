import { memo } from 'react';
import { Pressable, StyleSheet, useWindowDimensions, View } from 'react-native';
import { Shimmer } from '../../Components/motion/Shimmer';
import { Typography } from '../../Components/texts/Typography';
import { selectHealthIssueTypeIcons } from '../../Home/state/content';
import { I18n } from '../../I18n/I18n';
import { navigate } from '../../Navigation/navigation';
import { device } from '../../Platform/device';
import { selectLoginState } from '../../Session/state/login';
import { useAppSelector } from '../../Store/hooks';
import { Colors, Metrics } from '../../Themes';
import { selectChannel, selectHistory } from '../state/history';
import { trackPress } from '../trackPress';
import { EpisodePicture } from './EpisodePicture';
import { type EpisodeItem, getFormattedEpisodeItem, pictureOf } from './formatting';

function useEpisodeItem(episodeId: string): EpisodeItem | undefined {
  const episode = useAppSelector((state) => selectHistory(state).episodes[episodeId]);
  const channel = useAppSelector((state) => selectChannel(state, episodeId));
  const practitioners = useAppSelector((state) => selectHistory(state).practitioners);
  const icons = useAppSelector(selectHealthIssueTypeIcons);
  const login = useAppSelector(selectLoginState);
  return episode && channel && getFormattedEpisodeItem(episode, channel, practitioners, login, icons);
}

type Props = {
  episodeId: string;
  /** Makes the row draw again each minute, because it shows how long ago the last message was. */
  minute: number;
};

/** One conversation of the inbox. It reads its own data, so that a new message doesn't redraw the other rows. */
export const EpisodeRow = memo(function EpisodeRow({ episodeId }: Props) {
  const item = useEpisodeItem(episodeId);
  const practitioners = useAppSelector((state) => selectHistory(state).practitioners);
  if (!item) return null;
  if (item.busy) return <LoadingRow />;

  const { title, participantNames, lastPost, unread, healthIssueTypeIcon, channelId } = item;
  const summary = `${participantNames}: ${lastPost.message}`;
  const openConversation = () => {
    trackPress('Episode clicked');
    navigate('conversation', { channelId });
  };
  // Screen readers don't announce bold text, so the label says that a message is unread.
  const label = [title, unread && I18n.t('ConversationScreen.unreadMessages'), lastPost.date, summary];
  return (
    <Pressable
      role="button"
      aria-label={label.filter(Boolean).join(', ')}
      onPress={openConversation}
      style={({ pressed }) => [styles.row, pressed && styles.pressed]}
      testID="BASE_EPISODE_LIST"
    >
      <EpisodePicture
        avatarUrl={pictureOf(practitioners, lastPost.user?.id)}
        healthIssueTypeIcon={healthIssueTypeIcon}
      />
      <View style={styles.texts}>
        <View style={styles.firstLine}>
          <Typography variant={unread ? 'subheaderBold' : 'subheader'} numberOfLines={1} style={styles.title}>
            {title}
          </Typography>
          <Typography variant={unread ? 'captionBold' : 'caption'} numberOfLines={1}>
            {lastPost.date}
          </Typography>
        </View>
        <Typography variant={unread ? 'bodySmallBold' : 'bodySmall'} numberOfLines={1}>
          {summary}
        </Typography>
      </View>
    </Pressable>
  );
});

/** A conversation whose posts are still loading. */
function LoadingRow() {
  const { width } = useWindowDimensions();
  const isBrowser = device.platform === 'web';
  return (
    <View style={styles.row} aria-busy testID="EPISODE_LOADING_ROW">
      <Shimmer {...Metrics.avatar} shimmerStyle={Metrics.avatar} />
      <View style={[styles.texts, styles.bars]}>
        <Shimmer width={width * 0.6} style={isBrowser && { width: '80%' }} />
        <Shimmer width={width * 0.5} style={isBrowser && { width: '50%' }} />
      </View>
    </View>
  );
}

const { baseMargin } = Metrics;

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    minHeight: 72,
    padding: baseMargin,
    backgroundColor: Colors.elementsBg,
    borderBottomWidth: 1,
    borderBottomColor: Colors.elementsBorder,
  },
  pressed: { backgroundColor: Colors.selectedBg },
  texts: { flex: 1, marginLeft: 15 },
  bars: { gap: baseMargin / 2 },
  firstLine: { flexDirection: 'row', alignItems: 'baseline', gap: baseMargin / 2 },
  title: { flex: 1 },
});
