import { entryOf } from '@tessarin/shape';
import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { Spinner } from '../../Components/motion/Spinner';
import { AlertText } from '../../Components/texts/AlertText';
import { I18n } from '../../I18n/I18n';
import type { ScreenNavigation } from '../../Navigation/screenOptions';
import { useAppDispatch, useAppSelector } from '../../Store/hooks';
import { Colors } from '../../Themes/colors';
import { PostFailureModal } from '../PostFailureModal';
import { PatientHistoryTypes } from '../state/actions';
import { selectHistory } from '../state/history';
import { useViewedMarks } from '../useViewedMarks';
import { Conversation } from './Conversation';
import { ChannelContext, ChatContext } from './contexts';
import { useChatContext } from './useChatContext';
import { useChatHeader, useEpisodeDetail, useEpisodeReports, useNotificationQuestion } from './useChatLife';
import { useSurveys } from './useSurveys';

/**
 * Whether a conversation doesn't belong to the member: links and old notifications can name any. If it isn't known yet,
 * it may have begun on another device, so the list is fetched first.
 */
function useIsMissing(channelId: string): boolean {
  const dispatch = useAppDispatch();
  const isKnown = useAppSelector((state) => !channelId || Boolean(entryOf(selectHistory(state).episodes, channelId)));
  const { fetchChannelsRunning, fetchChannelsError } = useAppSelector(selectHistory);
  const [lookedFor, setLookedFor] = useState('');
  useEffect(() => {
    if (isKnown) return;
    dispatch(PatientHistoryTypes.fetchChannelsRequest());
    setLookedFor(channelId);
  }, [isKnown, channelId, dispatch]);
  return !isKnown && lookedFor === channelId && !fetchChannelsRunning && !fetchChannelsError;
}

type Props = { channelId?: string; hasCreationFailed?: boolean; navigation: ScreenNavigation };

/** One conversation with the care team. There is no `channelId` while it is being created. */
export function ChatScreen({ channelId = '', hasCreationFailed = false, navigation }: Props) {
  const chat = useChatContext(channelId);
  const isMissing = useIsMissing(channelId);
  const isEmpty = !chat.conversation?.order.length;
  const hasFailed = (hasCreationFailed && !channelId) || (isEmpty && isMissing);
  const isLoading = isEmpty && !hasFailed;

  useViewedMarks(chat);
  useEpisodeDetail(channelId);
  useEpisodeReports(chat);
  useNotificationQuestion(!isLoading && !hasFailed);
  useSurveys(chat);
  useChatHeader(chat, chat.order.length > 0 || hasFailed, navigation);

  return (
    <View style={styles.container}>
      {isLoading && (
        <View style={styles.loading}>
          <Spinner size="large" color="text" testID="spinner" />
        </View>
      )}
      {/* Without a conversation, the member's text would be lost. */}
      {hasFailed && (
        <AlertText align="center" style={styles.error}>
          {I18n.t('ConversationScreen.genericError')}
        </AlertText>
      )}
      {!isLoading && !hasFailed && (
        <ChannelContext.Provider value={channelId}>
          <ChatContext.Provider value={chat}>
            {/* The key keeps parts of one conversation from showing up in the next. */}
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
