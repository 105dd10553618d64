import { entryOf } from '@tessarin/shape';
import { type ReactNode, useEffect, useState } from 'react';
import { Animated, StyleSheet, View } from 'react-native';
import { shallowEqual } from 'react-redux';
import { Button } from '../Components/buttons/Button';
import { Card } from '../Components/cards/Card';
import { useNativeDriver } from '../Components/motion/nativeDriver';
import { Typography } from '../Components/texts/Typography';
import { selectHealthIssueTypeIcons } from '../Home/state/content';
import { TabScreens } from '../Home/state/layout';
import { useWaitingForData } from '../Home/useWaitingForData';
import { I18n } from '../I18n/I18n';
import { navigate } from '../Navigation/navigation';
import { selectLoginState } from '../Session/state/login';
import { useAppSelector } from '../Store/hooks';
import type { RootState } from '../Store/rootReducer';
import { Colors, Metrics } from '../Themes';
import { EpisodeListItem } from './inbox/EpisodeListItem';
import { getRecentMessages, type RecentMessage } from './inbox/formatting';
import { useMinute } from './inbox/useMinute';
import { selectHistory } from './state/history';
import { trackPress } from './trackPress';

type Props = {
  /** How many days to look back; 30 by default. */
  amountOfDays?: number;
  hideNavigateToInboxBtn?: boolean;
  testId?: string;
};

/** Only while messages load for the first time. Later refreshes must not make members without messages wait. */
const selectIsLoadingMessages = (state: RootState) => {
  const { fetchChannelsRunning, orderedEpisodes, channels } = selectHistory(state);
  const hasPosts = orderedEpisodes.some((id) => entryOf(channels, id)?.order.length);
  return fetchChannelsRunning && orderedEpisodes.length > 0 && !hasPosts;
};

const areEqual = (one: RecentMessage[], other: RecentMessage[]) =>
  one.length === other.length && one.every((message, index) => shallowEqual(message, other[index]));

/** The member's recent conversations, read or unread, for going on with them. */
export function UnreadMessages({ amountOfDays, hideNavigateToInboxBtn = false, testId }: Props) {
  const recent = useAppSelector(
    (state) =>
      getRecentMessages(selectLoginState(state), selectHistory(state), amountOfDays, selectHealthIssueTypeIcons(state)),
    areEqual,
  );
  useMinute();
  useWaitingForData(useAppSelector(selectIsLoadingMessages) && recent.length === 0);
  if (recent.length === 0) return null;

  return (
    <FadeIn testID={testId}>
      <View style={styles.header}>
        <Typography variant="h3" style={styles.title}>
          {I18n.t('HomeScreen.recentMessages.title')}
        </Typography>
        {!hideNavigateToInboxBtn && (
          <Button
            variant="tertiary"
            widthVariant="content"
            title={I18n.t('HomeScreen.recentMessages.seeAll')}
            onPress={() => navigate('chatTab', { tabName: TabScreens.chat.inbox })}
          />
        )}
      </View>
      <Card style={styles.list} testID="recentMessagesList">
        {recent.map((message, index) => (
          <RecentMessageRow key={message.id} message={message} isFirst={index === 0} />
        ))}
      </Card>
    </FadeIn>
  );
}

export default UnreadMessages;

function RecentMessageRow({ message, isFirst }: { message: RecentMessage; isFirst: boolean }) {
  const { id, title, subtitle, formattedLastPostDate, isBotActive, avatarUrl, healthIssueTypeIcon } = message;
  const openConversation = () => {
    trackPress('Episode clicked');
    navigate('conversation', { channelId: id });
  };
  const action = I18n.t(`HomeScreen.recentMessages.${isBotActive ? 'resume' : 'goChat'}`);
  return (
    <EpisodeListItem
      title={title}
      subtitle={subtitle}
      date={formattedLastPostDate}
      avatarUrl={avatarUrl}
      healthIssueTypeIcon={healthIssueTypeIcon}
      onPress={openConversation}
      style={!isFirst && styles.divided}
      testID={`episode-${id}`}
      ctaButton={
        <Button
          small
          widthVariant="content"
          variant={isBotActive ? 'primary' : 'tertiary'}
          title={action}
          aria-label={title && `${action}, ${title}`}
          icon="chevron-right"
          iconVariant="material"
          iconPosition="right"
          iconColor={isBotActive ? undefined : 'accent'}
          onPress={openConversation}
        />
      }
    />
  );
}

const FADE_MILLISECONDS = 500;

/** Messages may appear late. They fade in without moving, because the member may be about to press one. */
function FadeIn({ testID, children }: { testID?: string; children: ReactNode }) {
  const [opacity] = useState(() => new Animated.Value(0));
  useEffect(() => {
    Animated.timing(opacity, { toValue: 1, duration: FADE_MILLISECONDS, useNativeDriver }).start();
  }, [opacity]);
  return (
    <Animated.View style={{ opacity }} testID={testID}>
      {children}
    </Animated.View>
  );
}

const { baseMargin } = Metrics;

const styles = StyleSheet.create({
  header: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    minHeight: Metrics.buttons.height,
    // The button on the right has its own margin.
    marginLeft: baseMargin,
  },
  // A long title or large letters wrap, so that the button keeps its space.
  title: { flexShrink: 1 },
  list: { marginHorizontal: baseMargin, padding: 0 },
  divided: { borderTopWidth: 1, borderTopColor: Colors.selectedBg },
});
