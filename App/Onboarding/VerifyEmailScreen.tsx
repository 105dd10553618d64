import { useEffect, useState } from 'react';
import { View } from 'react-native';
import { Button } from '../Components/buttons/Button';
import { ResponsiveScrollView } from '../Components/layout/ResponsiveScrollView';
import { SignupLogoHeader } from '../Components/layout/SignupLogoHeader';
import { AlertText } from '../Components/texts/AlertText';
import { Typography } from '../Components/texts/Typography';
import { I18n } from '../I18n/I18n';
import { RichText } from '../I18n/RichText';
import { navigate } from '../Navigation/navigation';
import { device } from '../Platform/device';
import { LoginTypes, selectLoginState } from '../Session/state/login';
import { PatientTypes } from '../Session/state/patient';
import { useAppDispatch, useAppSelector } from '../Store/hooks';
import { gateStyles } from './gateStyles';
import { showInbox } from './showInbox';
import { useDevShortcut } from './useDevShortcut';

const BLOCK_SECONDS = 5;

/** The number of seconds until the member may check again. It starts when a check ends without success. */
function useBlockAfter(isChecking: boolean): number {
  const [seconds, setSeconds] = useState(0);
  const [wasChecking, setWasChecking] = useState(isChecking);
  // Set while rendering, because an effect would run too late: the button would be enabled for a moment, and a press
  // would start another check.
  if (wasChecking !== isChecking) {
    setWasChecking(isChecking);
    if (wasChecking) setSeconds(BLOCK_SECONDS);
  }
  useEffect(() => {
    if (seconds === 0) return;
    const timer = setTimeout(() => setSeconds(seconds - 1), 1000);
    return () => clearTimeout(timer);
  }, [seconds]);
  return seconds;
}

/** Waits until the member has opened the link in the verification e-mail. */
export function VerifyEmailScreen() {
  const dispatch = useAppDispatch();
  const { customClaims, emailVerificationRunning, emailVerificationCheckSilent } = useAppSelector(selectLoginState);
  const isChecking = emailVerificationRunning && !emailVerificationCheckSilent;
  const seconds = useBlockAfter(isChecking);
  const isBlocked = isChecking || seconds > 0;

  useEffect(() => {
    dispatch(LoginTypes.setEmailVerificationBlock(isBlocked));
  }, [dispatch, isBlocked]);
  useDevShortcut('Skip', () => dispatch(PatientTypes.skipEmailVerification()));

  return (
    <ResponsiveScrollView style={gateStyles.page} contentContainerInnerStyle={gateStyles.column}>
      <SignupLogoHeader
        title={I18n.t('VerifyEmailScreen.title')}
        subtitle={
          <RichText
            textKey="VerifyEmailScreen.subtitle"
            values={{ email: customClaims.email ?? '' }}
            tags={[<Typography key="email" variant="bodyNormalBold" />]}
          />
        }
      />
      {device.platform !== 'web' && (
        <Button
          title={I18n.t('VerifyEmailScreen.openEmailApp')}
          widthVariant="full"
          testID="openInboxBtn"
          onPress={showInbox}
        />
      )}
      <Button
        title={I18n.t('VerifyEmailScreen.verify')}
        variant="secondary"
        widthVariant="full"
        testID="verifyEmailBtn"
        analyticsName="VerifyEmailScreen.verify"
        isLoading={isChecking}
        disabled={isBlocked}
        onPress={() => dispatch(LoginTypes.requestEmailVerificationCheck())}
      />
      {seconds > 0 && (
        <View>
          <AlertText align="center">{I18n.t('VerifyEmailScreen.notVerified')}</AlertText>
          <Typography align="center">{I18n.t('VerifyEmailScreen.verificationBlock', { seconds })}</Typography>
        </View>
      )}
      <Button
        title={I18n.t('VerifyEmailScreen.needHelp')}
        variant="tertiary"
        widthVariant="full"
        testID="needHelpBtn"
        analyticsName="VerifyEmailScreen.needHelp"
        onPress={() => navigate('verifyEmailHelp')}
      />
    </ResponsiveScrollView>
  );
}

export default VerifyEmailScreen;
