import type { ScreenProps } from '../../Navigation/screenOptions';
import { selectLoginState } from '../../Session/state/login';
import { useAppSelector } from '../../Store/hooks';
import { fromOtherFeatures } from '../posts/fromOtherFeatures';
import { selectChannel } from '../state/history';
import { ChatScreen } from './ChatScreen';
import { wantsFullScreen } from './fullScreenIntake';

export type ConversationProps = ScreenProps<'conversation'> & { channelId?: string };

/** A conversation, either as a chat or with one question at a time on the whole screen. */
export default function ConversationScreen({ channelId, navigation, route }: ConversationProps) {
  const shownId = channelId ?? route.params?.channelId ?? undefined;
  const isFullScreen = useAppSelector((state) =>
    wantsFullScreen(selectChannel(state, shownId), selectLoginState(state).messagingUserId),
  );
  const { IntakeScreen } = fromOtherFeatures;
  if (IntakeScreen && isFullScreen) return <IntakeScreen channelId={shownId} navigation={navigation} route={route} />;
  return <ChatScreen channelId={shownId} hasCreationFailed={route.params?.hasFailed} navigation={navigation} />;
}
