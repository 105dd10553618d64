import { useState } from 'react';
import { PrimaryButton, TertiaryButton } from '../Components/buttons/Buttons';
import { FormTextInput } from '../Components/forms/FormTextInput';
import { ResponsiveScrollView } from '../Components/layout/ResponsiveScrollView';
import { SignupLogoHeader } from '../Components/layout/SignupLogoHeader';
import { AppConfig } from '../Config/AppConfig';
import { openLink } from '../Core/openLink';
import { supportEmailUrl } from '../Core/UrlBuilders';
import { I18n } from '../I18n/I18n';
import { isValidEmailAddress } from '../Session/authHelpers';
import { gateStyles, wideButton } from './gateStyles';
import { getEnrolmentCodeErrorText, getPasswordErrorText } from './signupErrors';
import { SIGNUP_FLOWS } from './signupFlows';
import { useAccountCreation } from './useAccountCreation';

const text = I18n.group('EnrolmentCodeScreen');

function callSupport(): void {
  const number = AppConfig.PHONE_NUMBERS?.support;
  openLink(number ? `tel:${number}` : supportEmailUrl());
}

/** For people whose e-mail address no employer has invited. They sign up again, with their employer's access code. */
export function EnrolmentCodeScreen() {
  const { attemptCreateAccount, isBusy, error, refused } = useAccountCreation();
  // Kept here, because the store forgets the sign-up when the member leaves the app to look for the code in their mail.
  const [member, setMember] = useState(refused);
  const [isForgotten] = useState(!refused.username || !refused.password);
  const [code, setCode] = useState('');
  const [isInvalid, setIsInvalid] = useState(false);
  const [isSubmitted, setIsSubmitted] = useState(false);

  const passwordError = getPasswordErrorText(isForgotten, error);
  const message = getEnrolmentCodeErrorText(isInvalid, isSubmitted, passwordError ? null : error);
  const isActive = (!message || code !== '') && isValidEmailAddress(member.username) && member.password !== '';

  function submit() {
    if (isBusy) return;
    setIsInvalid(false);
    setIsSubmitted(true);
    if (!isActive) return;
    attemptCreateAccount({
      ...member,
      organizationEnrolmentCode: code.toLowerCase().trim(),
      flowId: SIGNUP_FLOWS.ORGANIZATION_ENROLMENT_CODE,
    });
  }

  return (
    <ResponsiveScrollView
      style={gateStyles.page}
      contentContainerInnerStyle={gateStyles.column}
      keyboardShouldPersistTaps="handled"
    >
      <SignupLogoHeader title={text('title')} subtitle={text('body')} />
      {isForgotten && (
        <>
          <FormTextInput
            label={I18n.t('AccountCreationScreen.emailLabel')}
            value={member.username}
            onChangeText={(username) => setMember({ ...member, username })}
            inputMode="email"
            autoComplete="email"
            textContentType="username"
            autoCapitalize="none"
            autoCorrect={false}
          />
          <FormTextInput
            label={I18n.t('AccountCreationScreen.passwordLabel')}
            value={member.password}
            error={passwordError}
            infotip={I18n.t('AccountCreationScreen.passwordReqs')}
            isSecureEntry
            onChangeText={(password) => setMember({ ...member, password })}
            autoComplete="new-password"
            textContentType="newPassword"
            autoCapitalize="none"
          />
        </>
      )}
      <FormTextInput
        testID="ORGANIZATION_ENROLMENT_SCREEN_INPUT"
        label={text('enrolmentCode')}
        value={code}
        error={message}
        onChangeText={setCode}
        onBlur={() => {
          // The keyboard's own key submits the form and removes the focus at once. The answer's error must still be
          // shown then.
          if (!isBusy) setIsSubmitted(false);
          setIsInvalid(code === '');
        }}
        autoComplete="off"
        autoCorrect={false}
        returnKeyType="next"
        onSubmitEditing={submit}
      />
      <PrimaryButton
        style={wideButton}
        analyticsName="EnrolmentCodeScreen.next"
        disabled={!isActive || isBusy}
        showActivityIndicator={isBusy}
        onPress={submit}
      >
        {text('next')}
      </PrimaryButton>
      <TertiaryButton style={wideButton} analyticsName="EnrolmentCodeScreen.contactSupport" onPress={callSupport}>
        {text('contactSupport')}
      </TertiaryButton>
    </ResponsiveScrollView>
  );
}

export default EnrolmentCodeScreen;
