import { memo } from 'react';
import { ActionCard } from '../../Components/cards/ActionCard';
import { I18n } from '../../I18n/I18n';
import { navigate } from '../../Navigation/navigation';
import { useChannelId, usePost } from '../conversation/contexts';
import { trackPress } from '../trackPress';

/** Links to the care plan of a finished consult. */
export const CarePlan = memo(() => {
  const { post, encounter } = usePost();
  const channelId = useChannelId();
  const open = () => {
    trackPress('Care plan tap');
    navigate('carePlan', { carePlan: encounter, encounterId: String(post.actionContext?.encounterId), channelId });
  };
  return (
    <ActionCard
      title={post.message}
      subtitle={I18n.t('CarePlanList.isReady')}
      iconName="file-plus-outline"
      onPress={open}
    />
  );
});
