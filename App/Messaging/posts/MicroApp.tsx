import { memo } from 'react';
import type { ImageSourcePropType } from 'react-native';
import { useStore } from 'react-redux';
import { ActionCard } from '../../Components/cards/ActionCard';
import { navigate } from '../../Navigation/navigation';
import { device } from '../../Platform/device';
import { useAppDispatch } from '../../Store/hooks';
import { Images } from '../../Themes';
import { getSuitableFullscreenMicroAppForPost } from '../../Wellness/microApps';
import { useChat, usePost } from '../conversation/contexts';
import { TextMessage } from '../conversation/TextMessage';
import { PatientHistoryTypes, type PostFlags } from '../state/actions';
import { selectChannel } from '../state/history';
import { trackPress } from '../trackPress';
import { channelToTimeStampForNewPost } from './classify';

/** The answer that a micro-app sends for the member. */
type MicroAppAnswer = { display?: string; payload?: unknown; question_type?: string; answer_flags?: PostFlags };

const pictures: Partial<Record<string, ImageSourcePropType>> = Images.inChatMicroApp;

/** Opens a small app inside the conversation, such as the one for booking an appointment. */
export const MicroApp = memo(() => {
  const { post } = usePost();
  const { channelId, userId, sendMessage } = useChat();
  const dispatch = useAppDispatch();
  const store = useStore<Parameters<typeof selectChannel>[0]>();
  const microApp = getSuitableFullscreenMicroAppForPost(post);
  if (!microApp) return <TextMessage />;
  const { id, props } = microApp;

  function sendAnswer({ answer_flags, payload, display, question_type }: MicroAppAnswer) {
    // New posts may have arrived while the micro-app was open.
    const timeStamp = channelToTimeStampForNewPost(selectChannel(store.getState(), channelId));
    const answer = { question_type, text: display, data: payload };
    dispatch(PatientHistoryTypes.submitAnswerPostRequest(channelId, userId, answer, timeStamp, answer_flags));
    dispatch(PatientHistoryTypes.updateChannelLastViewed(channelId));
  }

  function open() {
    trackPress(`Open microapp ${id}`);
    const microAppProps = {
      id,
      appId: id,
      displayMode: device.platform === 'android' ? 'fullscreen' : 'drawer',
      post,
      userId: post.user_id,
      messageFormat: 'mattermost',
      sendText: (message: string) => sendMessage({ message }),
      sendAnswer,
      ...props,
    };
    navigate('microAppDrawer', { microAppProps, title: post.message });
  }

  return <ActionCard title={post.message} icon={pictures[id]} onPress={open} />;
});
