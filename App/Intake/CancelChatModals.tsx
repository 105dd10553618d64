import { StyleSheet, View } from 'react-native';
import { Button } from '../Components/buttons/Button';
import { BottomSheetModal } from '../Components/windows/BottomSheetModal';
import { I18n } from '../I18n/I18n';
import type { AnyPost } from '../Messaging/state/records';
import { trackPress } from '../Messaging/trackPress';
import { Metrics } from '../Themes';

type CancelChatModalProps = {
  isVisible: boolean;
  onSaveChat: () => void;
  onCancelChat: () => void;
  onCloseModal: () => void;
};

/** Lets members who leave keep the chat for later. */
export function CancelChatModal({ isVisible, onSaveChat, onCancelChat, onCloseModal }: CancelChatModalProps) {
  function close() {
    trackPress('Intake close cancel chat modal');
    onCloseModal();
  }
  return (
    <BottomSheetModal
      isVisible={isVisible}
      onClose={close}
      title={I18n.t('Intake.cancelChatModal.title')}
      subtitle={I18n.t('Intake.cancelChatModal.subtitle')}
      testID="intakeCancelChatModal"
    >
      <View style={styles.buttons}>
        <Button
          title={I18n.t('Intake.cancelChatModal.cta')}
          analyticsName="Intake save chat"
          onPress={onSaveChat}
          testID="intakeCancelChatModalCta"
        />
        <Button
          variant="tertiaryAlert"
          textColor="error"
          title={I18n.t('Intake.cancelChatModal.cancel')}
          analyticsName="Intake cancel chat"
          onPress={onCancelChat}
          testID="intakeCancelChatModalCancel"
        />
      </View>
    </BottomSheetModal>
  );
}

type ConfirmCancelChatModalProps = {
  isVisible: boolean;
  goBack: () => void;
  onCloseModal: () => void;
  onArchiveEpisode: () => void;
  archiveEpisodeRunning: boolean;
  questionPost?: AnyPost;
  trackSprigSurvey: (question?: AnyPost) => void;
};

/** Asks once more, because a cancelled chat is lost. */
export function ConfirmCancelChatModal({
  isVisible,
  goBack,
  onCloseModal,
  onArchiveEpisode,
  archiveEpisodeRunning,
  questionPost,
  trackSprigSurvey,
}: ConfirmCancelChatModalProps) {
  function close() {
    trackPress('Intake close confirm cancel chat modal');
    onCloseModal();
  }
  function cancelChat() {
    onArchiveEpisode();
    trackSprigSurvey(questionPost);
  }
  return (
    <BottomSheetModal
      isVisible={isVisible}
      onClose={close}
      title={I18n.t('Intake.confirmCancelChatModal.title')}
      subtitle={I18n.t('Intake.confirmCancelChatModal.subtitle')}
      testID="intakeConfirmCancelChatModal"
    >
      <View style={styles.buttons}>
        <Button
          variant="secondary"
          title={I18n.t('Intake.confirmCancelChatModal.cta')}
          analyticsName="Intake confirm cancel chat go back"
          onPress={goBack}
          testID="intakeConfirmCancelChatModalCta"
        />
        <Button
          variant="tertiaryAlert"
          textColor="error"
          isLoading={archiveEpisodeRunning}
          title={I18n.t('Intake.confirmCancelChatModal.cancel')}
          analyticsName="Intake cancel chat"
          onPress={cancelChat}
          testID="intakeConfirmCancelChatModalCancel"
        />
      </View>
    </BottomSheetModal>
  );
}

const styles = StyleSheet.create({
  buttons: {
    alignItems: 'center',
    paddingHorizontal: 2 * Metrics.baseMargin,
    paddingBottom: Metrics.bottomSpace || Metrics.baseMargin,
  },
});
