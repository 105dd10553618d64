import { memo } from 'react';
import { ActionCard } from '../../Components/cards/ActionCard';
import { dayjs } from '../../I18n/dates';
import { I18n } from '../../I18n/I18n';
import { usePost } from '../conversation/contexts';

/** Shows that there was a video call. */
export const VideoCall = memo(() => {
  const { post } = usePost();
  return (
    <ActionCard
      title={post.message}
      subtitle={I18n.t('ConversationScreen.callStarted', { time: dayjs(post.create_at).format('LT') })}
      iconName="phone"
    />
  );
});
