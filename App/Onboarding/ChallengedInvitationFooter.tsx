import { type GestureResponderEvent, Pressable, StyleSheet } from 'react-native';
import { Typography } from '../Components/texts/Typography';
import { _Analytics } from '../Core/analytics';
import { I18n } from '../I18n/I18n';
import type { ChallengedInvitation } from '../Services/memberRecords';
import { PatientTypes } from '../Session/state/patient';
import { useAppDispatch } from '../Store/hooks';

type Props = {
  analyticsName: string;
  /** The invitation that the screen is about, unless it is always the first one in the queue. */
  invitation?: ChallengedInvitation;
  /** Replaces going on to the next invitation. */
  onPress?: () => void;
};

/** Lets members skip an invitation if they don't have the information to claim it. */
export function ChallengedInvitationFooter({ analyticsName, invitation, onPress }: Props) {
  const dispatch = useAppDispatch();
  const skip = ({ nativeEvent }: GestureResponderEvent) => {
    // The next invitation has the same button in the same place. The second click of a double click would skip it, too.
    if (Number((nativeEvent as { detail?: number }).detail) > 1) return;
    _Analytics.trackEvent('button_click', { button_text: 'Skip for now', button_value: `${analyticsName}.skipForNow` });
    if (onPress) return onPress();
    dispatch(PatientTypes.challengedInvitationQueuePop(invitation));
    dispatch(PatientTypes.challengedInvitationQueueNext());
  };
  return (
    <Pressable role="button" onPress={skip} style={styles.footer}>
      <Typography align="center">{I18n.t('ChallengedInvitationFooter.body')}</Typography>
      <Typography variant="link" align="center" testID="SKIP_FOR_NOW">
        {I18n.t('ChallengedInvitationFooter.skipForNow')}
      </Typography>
    </Pressable>
  );
}

const styles = StyleSheet.create({ footer: { alignItems: 'center', paddingVertical: 8 } });
