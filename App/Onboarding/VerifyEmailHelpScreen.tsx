import { useEffect, useRef, useState } from 'react';
import { Text } from 'react-native';
import { Button } from '../Components/buttons/Button';
import { ResponsiveScrollView } from '../Components/layout/ResponsiveScrollView';
import { SignupLogoHeader } from '../Components/layout/SignupLogoHeader';
import { Typography } from '../Components/texts/Typography';
import { Modal } from '../Components/windows/Modal';
import { I18n } from '../I18n/I18n';
import { LoginTypes, selectLoginState } from '../Session/state/login';
import { useAppDispatch, useAppSelector } from '../Store/hooks';
import { contactSupport } from './contactSupport';
import { gateStyles } from './gateStyles';

/** Help for members who haven't received the verification e-mail. */
export function VerifyEmailHelpScreen() {
  const dispatch = useAppDispatch();
  const { customClaims, emailVerificationResendRunning, emailVerificationResendFailed } =
    useAppSelector(selectLoginState);
  const [outcome, setOutcome] = useState<'sent' | 'failed'>();

  const wasRunning = useRef(emailVerificationResendRunning);
  useEffect(() => {
    if (wasRunning.current && !emailVerificationResendRunning) {
      setOutcome(emailVerificationResendFailed ? 'failed' : 'sent');
    }
    wasRunning.current = emailVerificationResendRunning;
  }, [emailVerificationResendRunning, emailVerificationResendFailed]);
  const close = () => setOutcome(undefined);

  return (
    <ResponsiveScrollView style={gateStyles.page} contentContainerInnerStyle={gateStyles.column}>
      <SignupLogoHeader
        title={I18n.t('VerifyEmailHelpScreen.title')}
        subtitle={I18n.t('VerifyEmailHelpScreen.subtitle')}
      />
      <Button
        title={I18n.t('VerifyEmailHelpScreen.resendEmailVerification')}
        widthVariant="full"
        testID="emailVerificationResendRequestBtn"
        isLoading={emailVerificationResendRunning}
        onPress={() => dispatch(LoginTypes.emailVerificationResendRequest())}
      />
      <Button
        title={I18n.t('VerifyEmailHelpScreen.contactUs')}
        variant="tertiary"
        widthVariant="full"
        onPress={contactSupport}
      />
      <Button
        title={I18n.t('AccountScreen.signOut')}
        variant="tertiary"
        widthVariant="full"
        testID="logoutBtn"
        onPress={() => dispatch(LoginTypes.logout('Log out from verify email screen'))}
      />
      <Modal
        visible={outcome === 'sent'}
        title={I18n.t('VerifyEmailScreen.emailSentModal.title')}
        subtitle={
          <Text>
            {I18n.t('VerifyEmailScreen.emailSentModal.body')}{' '}
            <Typography variant="bodyNormalBold">{customClaims.email}</Typography>.
          </Text>
        }
        primaryActionText={I18n.t('VerifyEmailScreen.emailSentModal.action')}
        handlePrimaryAction={close}
        handleCloseModal={close}
      />
      <Modal
        visible={outcome === 'failed'}
        title={I18n.t('VerifyEmailScreen.error.generic.title')}
        subtitle={I18n.t('VerifyEmailScreen.error.generic.body')}
        primaryActionText={I18n.t('VerifyEmailScreen.error.generic.action')}
        handlePrimaryAction={close}
        handleCloseModal={close}
      />
    </ResponsiveScrollView>
  );
}

export default VerifyEmailHelpScreen;
