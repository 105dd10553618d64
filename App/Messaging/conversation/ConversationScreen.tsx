import type { ScreenProps } from '../../Navigation/screenOptions';
import { selectLoginState } from '../../Session/state/login';
import { useAppSelector } from '../../Store/hooks';
import { fromOtherFeatures } from '../posts/fromOtherFeatures';
import { selectChannel } from '../state/history';
import { ChatScreen } from './ChatScreen';
import { wantsFullScreen } from './fullScreenIntake';

export type ConversationProps = ScreenProps<'conversation'> & { channelId?: string };

/** A conversation: as a chat, or one question at a time. */
export default function ConversationScreen({ channelId, navigation, route }: ConversationProps) {
  const shownId = channelId ?? route.params?.channelId ?? undefined;
  const isFullScreen = useAppSelector((state) =>
    wantsFullScreen(selectChannel(state, shownId), selectLoginState(state).messagingUserId),
  );
  const { IntakeScreen } = fromOtherFeatures;
  if (IntakeScreen && isFullScreen) return <IntakeScreen channelId={shownId} navigation={navigation} route={route} />;
  return <ChatScreen channelId={shownId} hasCreationFailed={route.params?.hasFailed} navigation={navigation} />;
}
