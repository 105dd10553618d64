import { useActionSheet } from '../../Components/windows/ActionSheet';
import { I18n } from '../../I18n/I18n';
import { clipboard } from '../../Platform/clipboard';
import { useAppDispatch } from '../../Store/hooks';
import { PatientHistoryTypes } from '../state/actions';
import { trackPress } from '../trackPress';
import { useChannelId, usePost } from './contexts';

const text = (name: 'copy' | 'retry' | 'cancel') => I18n.t(`ConversationScreen.actionSheets.${name}`);

/** The menu that a long press on a post opens. The component that uses this must also draw `actionSheet`. */
export function usePostMenu() {
  const { post } = usePost();
  const channelId = useChannelId();
  const dispatch = useAppDispatch();
  const { showActionSheet, actionSheet } = useActionSheet();

  function openPostMenu() {
    if (!post.isLocal || !post.props.failed) {
      const options = { options: [text('copy'), text('cancel')], cancelButtonIndex: 1 };
      showActionSheet(options, (chosen) => {
        if (chosen === 0) clipboard.setText(post.message).catch(() => {});
      });
      return;
    }
    const { id } = post;
    // Closing the menu without a choice must not delete the message.
    showActionSheet({ options: [text('retry'), text('cancel')] }, (chosen) => {
      if (chosen === undefined) return;
      const isRetry = chosen === 0;
      trackPress(isRetry ? 'Retry send message' : 'Cancel send message');
      dispatch(
        isRetry
          ? PatientHistoryTypes.retryPostRequest(channelId, id)
          : PatientHistoryTypes.removePendingPost(channelId, id),
      );
    });
  }

  return { openPostMenu, actionSheet };
}
