import { useEffect } from 'react';
import { StyleSheet } from 'react-native';
import { Button } from '../Components/buttons/Button';
import { AlertView } from '../Components/texts/AlertView';
import { Typography } from '../Components/texts/Typography';
import { I18n } from '../I18n/I18n';
import { selectHistory } from '../Messaging/state/history';
import type { ScreenProps } from '../Navigation/screenOptions';
import { LoadingScreen } from '../Onboarding/LoadingScreen';
import { useDevShortcut } from '../Onboarding/useDevShortcut';
import { PatientTypes } from '../Session/state/patient';
import { useAppDispatch, useAppSelector } from '../Store/hooks';
import { Colors, Metrics } from '../Themes';
import IntakeScreen from './IntakeScreen';

function SkipShortcut({ skip }: { skip: () => void }) {
  useDevShortcut('Skip', skip);
  return null;
}

/** Shown when the conversation could not be created. Its button is the only way out of this screen. */
const Failure = ({ onLeave }: { onLeave: () => void }) => (
  <AlertView style={styles.failure} spoken={I18n.t('ConversationScreen.genericError')}>
    <Typography align="center">{I18n.t('ConversationScreen.genericError')}</Typography>
    <Button title={I18n.t('AccessibilityIcons.back')} onPress={onLeave} />
  </AlertView>
);

/** The bot's questions about the member's health: once during sign-up, and later whenever the member opens them. */
export default function HealthProfileConversationScreen({
  navigation,
  route,
}: ScreenProps<'healthProfileConversation'>) {
  const dispatch = useAppDispatch();
  const { channelId, isOnboarding } = route.params ?? {};
  const hasFailed = useAppSelector((state) => Boolean(selectHistory(state).createEpisodeError));
  const complete = () => dispatch(PatientTypes.submitHealthProfileCompleted());

  // Members who have seen the questions are not sent here again, whether they answered or not.
  useEffect(() => {
    if (channelId) dispatch(PatientTypes.setHealthProfileSuccess());
  }, [channelId, dispatch]);

  return (
    <>
      {isOnboarding && <SkipShortcut skip={complete} />}
      {channelId ? (
        <IntakeScreen channelId={channelId} navigation={navigation} route={route} exitAction={complete} />
      ) : hasFailed ? (
        <Failure onLeave={complete} />
      ) : (
        <LoadingScreen hideLogo />
      )}
    </>
  );
}

const styles = StyleSheet.create({
  failure: {
    flex: 1,
    alignItems: 'center',
    justifyContent: 'center',
    gap: Metrics.baseMargin,
    padding: 2 * Metrics.baseMargin,
    backgroundColor: Colors.appBg,
  },
});
