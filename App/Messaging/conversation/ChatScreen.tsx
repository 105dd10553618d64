import { StyleSheet, View } from 'react-native';
import { Spinner } from '../../Components/motion/Spinner';
import { Typography } from '../../Components/texts/Typography';
import { I18n } from '../../I18n/I18n';
import type { ScreenNavigation } from '../../Navigation/screenOptions';
import { useAppSelector } from '../../Store/hooks';
import { Colors } from '../../Themes/colors';
import { PostFailureModal } from '../PostFailureModal';
import { selectHistory } from '../state/history';
import { useViewedMarks } from '../useViewedMarks';
import { Conversation } from './Conversation';
import { ChannelContext, ChatContext } from './contexts';
import { useChatContext } from './useChatContext';
import { useChatHeader, useEpisodeDetail, useEpisodeReports, useNotificationQuestion } from './useChatLife';
import { useSurveys } from './useSurveys';

type Props = { channelId?: string; navigation: ScreenNavigation };

/** One conversation with the care team. Without a channel it is still being created. */
export function ChatScreen({ channelId = '', navigation }: Props) {
  const chat = useChatContext(channelId);
  const hasCreationFailed = useAppSelector((state) => Boolean(selectHistory(state).createEpisodeError));
  const isLoading = !chat.conversation?.order.length && !hasCreationFailed;

  useViewedMarks(chat, navigation);
  useEpisodeDetail(channelId);
  useEpisodeReports(chat);
  useNotificationQuestion(!isLoading && !hasCreationFailed);
  useSurveys(chat);
  useChatHeader(chat, chat.order.length > 0 || hasCreationFailed, navigation);

  return (
    <View style={styles.container}>
      {isLoading && (
        <View style={styles.loading}>
          <Spinner size="large" color="text" testID="spinner" />
        </View>
      )}
      {/* Without a conversation, whatever was typed would be lost. */}
      {!isLoading && !channelId && (
        <Typography align="center" style={styles.error} role="alert">
          {I18n.t('ConversationScreen.genericError')}
        </Typography>
      )}
      {!isLoading && !!channelId && (
        <ChannelContext.Provider value={channelId}>
          <ChatContext.Provider value={chat}>
            {/* Nothing of one conversation may be left over in the next. */}
            <Conversation key={channelId} />
          </ChatContext.Provider>
        </ChannelContext.Provider>
      )}
      <PostFailureModal channelId={channelId} />
    </View>
  );
}

const styles = StyleSheet.create({
  container: { flex: 1, alignItems: 'center', backgroundColor: Colors.appBg },
  loading: { flex: 1, justifyContent: 'center' },
  error: { marginTop: 100, paddingHorizontal: 16 },
});
