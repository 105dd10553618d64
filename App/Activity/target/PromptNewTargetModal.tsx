import { useEffect } from 'react';
import { ScrollView, StyleSheet } from 'react-native';
import { PrimaryButton, SecondaryButton } from '../../Components/buttons/Buttons';
import { Typography } from '../../Components/texts/Typography';
import { BottomSheetModal } from '../../Components/windows/BottomSheetModal';
import { _Analytics } from '../../Core/analytics';
import { I18n } from '../../I18n/I18n';
import { Metrics } from '../../Themes';

type Props = {
  isVisible: boolean;
  currentTarget: number;
  newTarget: number;
  onAccept: () => void;
  onDecline: () => void;
  /** Closing the sheet also counts as an answer. */
  onClose: () => void;
};

/** Suggests a target that fits the member's activity better. */
export function PromptNewTargetModal({ isVisible, currentTarget, newTarget, onAccept, onDecline, onClose }: Props) {
  const direction = currentTarget < newTarget ? 'increase' : 'decrease';
  useEffect(() => {
    if (isVisible) _Analytics.trackScreen('New target prompt');
  }, [isVisible]);

  return (
    <BottomSheetModal
      isVisible={isVisible}
      onClose={onClose}
      title={I18n.t(`ActiveMinutes.promptNewTarget.title.${direction}`)}
      testID="newTargetPromptModal"
    >
      <ScrollView contentContainerStyle={styles.content}>
        <Typography variant="bodyLarge" style={styles.copy}>
          {I18n.t(`ActiveMinutes.promptNewTarget.copy.${direction}`, { newTarget })}
        </Typography>
        <PrimaryButton
          title={I18n.t('ActiveMinutes.promptNewTarget.accept')}
          analyticsName="Accept new target"
          onPress={onAccept}
        />
        <SecondaryButton
          title={I18n.t('ActiveMinutes.promptNewTarget.decline')}
          analyticsName="Keep current target"
          onPress={onDecline}
        />
      </ScrollView>
    </BottomSheetModal>
  );
}

const { baseMargin, bottomSpace } = Metrics;

const styles = StyleSheet.create({
  content: { gap: baseMargin, padding: baseMargin, paddingBottom: baseMargin * 2 + bottomSpace },
  copy: { marginHorizontal: baseMargin, marginBottom: baseMargin },
});
