import { useEffect, useRef, useState } from 'react';
import { Button } from '../Components/buttons/Button';
import { FormTextInput } from '../Components/forms/FormTextInput';
import { SignupLogoHeader } from '../Components/layout/SignupLogoHeader';
import { toast } from '../Components/windows/toasts';
import { I18n } from '../I18n/I18n';
import type { ScreenProps } from '../Navigation/screenOptions';
import { isValidEmailAddress } from '../Session/authHelpers';
import { PatientTypes, selectPatientState } from '../Session/state/patient';
import { useAppDispatch, useAppSelector } from '../Store/hooks';
import { ChallengedInvitationFooter } from './ChallengedInvitationFooter';
import { reportNameOf } from './enrolmentReports';
import { FormPage } from './FormPage';

const text = I18n.group('InvitationEmailScreen');

/** Sends an employer's invitation again, to the address that the employer has on record. */
export function InvitationEmailScreen({ route }: ScreenProps<'invitationEmail'>) {
  const dispatch = useAppDispatch();
  const { requestRunning, error, challengedInvitationQueue } = useAppSelector(selectPatientState);
  const [email, setEmail] = useState('');
  const [isInvalid, setIsInvalid] = useState(false);
  const canSend = isValidEmailAddress(email) && !requestRunning;

  // If the invitation is sent, the next screen opens. If not, only this message says so. The slice also contains errors
  // from other requests, so only a new one counts.
  const errorBefore = useRef(error);
  useEffect(() => {
    if (error && error !== errorBefore.current) toast.show({ type: 'error', text1: I18n.t('Common.error.generic') });
    errorBefore.current = error;
  }, [error]);

  function submit() {
    setIsInvalid(!isValidEmailAddress(email));
    if (!canSend) return;
    toast.hide();
    dispatch(PatientTypes.resendInvitationRequest(email, route.params?.challengedInvitation));
  }

  return (
    <FormPage
      footer={
        <>
          <Button
            title={text('next')}
            widthVariant="full"
            analyticsName="Submit"
            testID="BASE_NEXT_BTN"
            disabled={!canSend}
            isLoading={requestRunning}
            onPress={submit}
          />
          {challengedInvitationQueue.length > 0 && (
            <ChallengedInvitationFooter
              analyticsName={reportNameOf(route)}
              invitation={route.params?.challengedInvitation}
            />
          )}
        </>
      }
    >
      <SignupLogoHeader title={text('title')} subtitle={text('body')} />
      <FormTextInput
        label={text('inputLabel')}
        value={email}
        error={isInvalid ? text('invalidEmail') : ''}
        onChangeText={setEmail}
        onBlur={() => setIsInvalid(!isValidEmailAddress(email))}
        onSubmitEditing={submit}
        autoFocus
        keyboardType="email-address"
        autoComplete="email"
        textContentType="emailAddress"
        autoCapitalize="none"
        autoCorrect={false}
        returnKeyType="next"
        testID="INVITATION_EMAIL_INPUT"
      />
    </FormPage>
  );
}

export default InvitationEmailScreen;
