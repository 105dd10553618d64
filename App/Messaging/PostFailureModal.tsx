import { TessarinAutolink } from '../Components/texts/TessarinAutolink';
import { Modal } from '../Components/windows/Modal';
import { AppConfig } from '../Config/AppConfig';
import { I18n } from '../I18n/I18n';
import { useAppDispatch, useAppSelector } from '../Store/hooks';
import { PatientHistoryTypes } from './state/actions';
import { selectChannel } from './state/history';

/** Shown when a message could not be sent, even after several tries. */
export function PostFailureModal({ channelId }: { channelId: string }) {
  const dispatch = useAppDispatch();
  const isVisible = useAppSelector((state) => Boolean(selectChannel(state, channelId)?.hasPostFailureError));
  const close = () => dispatch(PatientHistoryTypes.setFailedPostError(channelId, false));
  const supportEmail = AppConfig.SUPPORT_EMAIL?.[I18n.baseLocale];
  return (
    <Modal
      visible={isVisible}
      title={I18n.t('ConversationScreen.failedRetryError.title')}
      primaryActionText={I18n.t('ConversationScreen.failedRetryError.primaryAction')}
      handlePrimaryAction={close}
      handleCloseModal={close}
    >
      <TessarinAutolink text={I18n.t('ConversationScreen.failedRetryError.body', { supportEmail })} align="center" />
    </Modal>
  );
}
