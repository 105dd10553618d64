import { useEffect, useRef, useState } from 'react';
import { Text, type TextInput } from 'react-native';
import { PrimaryButton } from '../Components/buttons/Buttons';
import { FormTextInput } from '../Components/forms/FormTextInput';
import { ResponsiveScrollView } from '../Components/layout/ResponsiveScrollView';
import { SignupLogoHeader } from '../Components/layout/SignupLogoHeader';
import { TessarinBranding } from '../Components/pictures/TessarinBranding';
import { Typography } from '../Components/texts/Typography';
import { toast } from '../Components/windows/toasts';
import { I18n } from '../I18n/I18n';
import { navigate } from '../Navigation/navigation';
import type { ScreenProps } from '../Navigation/screenOptions';
import { isValidEmailAddress } from '../Session/authHelpers';
import { Colors } from '../Themes';
import { gateStyles, wideButton } from './gateStyles';
import { getEmailErrorText, getPasswordErrorText } from './signupErrors';
import { SIGNUP_FLOWS } from './signupFlows';
import { useAccountCreation } from './useAccountCreation';

/** The service has more rules for passwords, and its answer explains them. */
const SHORTEST_PASSWORD = 8;

const text = I18n.group('AccountCreationScreen');

/** Suggests logging in first, since most members who already have an account should not create a second one. */
function Subtitle() {
  const [question, logIn, firstTime] = text('subtitle', { returnObjects: true });
  return (
    <Text>
      {question}{' '}
      <Typography
        variant="bodyNormalBold"
        color="accent"
        role="link"
        testID="login-cta"
        style={{ textDecorationLine: 'underline' }}
        onPress={() => navigate('welcome', { openUniversalLogin: true })}
      >
        {logIn}
      </Typography>
      {'\n\n'}
      {firstTime}
    </Text>
  );
}

/** Sign-up for people with an enrolment link. The new account is created with the link's code. */
export function AccountCreationScreen({ navigation, route }: ScreenProps<'signupEnrolmentCode'>) {
  const { attemptCreateAccount, isBusy, error } = useAccountCreation();
  const [username, setUsername] = useState('');
  const [password, setPassword] = useState('');
  const [isEmailInvalid, setIsEmailInvalid] = useState(false);
  const [isSubmitted, setIsSubmitted] = useState(false);
  const [isFocused, setIsFocused] = useState(false);
  const passwordField = useRef<TextInput>(null);

  const canSubmit = !isBusy && isValidEmailAddress(username) && password.length >= SHORTEST_PASSWORD;
  const emailError = getEmailErrorText(isEmailInvalid, isSubmitted, error);
  const passwordError = getPasswordErrorText(true, error);

  function submit() {
    setIsEmailInvalid(false);
    setIsSubmitted(true);
    if (!canSubmit) return;
    const enrolmentCode = route.params?.code;
    attemptCreateAccount({ username, password, enrolmentCode, flowId: SIGNUP_FLOWS.ENROLMENT_CODE });
  }

  // Explains refusals that have no text below a field.
  const isUnexplained = Boolean(error) && !isBusy && isSubmitted && !emailError && !passwordError;
  useEffect(() => {
    if (isUnexplained && navigation.isFocused()) toast.show({ text1: I18n.t('Common.error.generic') });
  }, [isUnexplained, navigation]);

  return (
    <ResponsiveScrollView
      style={gateStyles.page}
      contentContainerInnerStyle={[gateStyles.column, gateStyles.belowStatusBar]}
      keyboardShouldPersistTaps="handled"
      footer={!isFocused && <TessarinBranding />}
    >
      <SignupLogoHeader title={text('title')} subtitle={<Subtitle />} />
      <FormTextInput
        label={text('emailLabel')}
        value={username}
        error={emailError}
        onChangeText={setUsername}
        onFocus={() => setIsFocused(true)}
        onBlur={() => {
          setIsFocused(false);
          setIsEmailInvalid(!isValidEmailAddress(username));
        }}
        inputMode="email"
        autoComplete="email"
        textContentType="username"
        autoCapitalize="none"
        autoCorrect={false}
        returnKeyType="next"
        submitBehavior="submit"
        onSubmitEditing={() => passwordField.current?.focus()}
      />
      <FormTextInput
        ref={passwordField}
        label={text('passwordLabel')}
        value={password}
        error={passwordError}
        infotip={text('passwordReqs')}
        // Shows the password rules even before the field has the focus.
        isFocused
        isSecureEntry
        onChangeText={(typed) => {
          setPassword(typed);
          setIsSubmitted(false);
        }}
        onFocus={() => setIsFocused(true)}
        onBlur={() => setIsFocused(false)}
        autoComplete="new-password"
        textContentType="newPassword"
        autoCapitalize="none"
        returnKeyType="go"
        onSubmitEditing={submit}
      />
      <PrimaryButton
        style={wideButton}
        analyticsName="AccountCreationScreen.signUp"
        disabled={!canSubmit}
        showActivityIndicator={isBusy}
        onPress={submit}
      >
        {text('signUp')}
      </PrimaryButton>
      <Typography align="center" style={{ color: Colors.textSecondary }}>
        {text('ageDisclaimer')}
      </Typography>
    </ResponsiveScrollView>
  );
}

export default AccountCreationScreen;
