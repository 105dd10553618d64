import { useState } from 'react';
import { useForm } from 'react-hook-form';
import { View } from 'react-native';
import { Button } from '../Components/buttons/Button';
import { ControllerInput } from '../Components/forms/ControllerInput';
import { FormTextInput } from '../Components/forms/FormTextInput';
import { hideKeyboard } from '../Components/forms/hideKeyboard';
import { Typography } from '../Components/texts/Typography';
import { I18n } from '../I18n/I18n';
import type { ScreenProps } from '../Navigation/screenOptions';
import { selectHasPassword } from '../Session/state/login';
import { PatientTypes, selectPatientState } from '../Session/state/patient';
import { useAppDispatch, useAppSelector } from '../Store/hooks';
import { VerificationCard } from './VerificationCard';

const text = I18n.group('VerifyNewEmailScreen.confirm');

/** Opened by the link that was sent to the new address. The member then proves that the account is theirs, too. */
export function VerifyNewEmailScreen({ navigation }: ScreenProps) {
  const dispatch = useAppDispatch();
  const { changeEmailToken, requestRunning } = useAppSelector(selectPatientState);
  const hasPassword = useAppSelector(selectHasPassword);
  // A copy, because the change empties the token while this page is still shown.
  const [{ old_email, new_email }] = useState(changeEmailToken);
  const { control, formState, handleSubmit } = useForm({ defaultValues: { password: '' }, mode: 'all' });

  const submit = () => {
    // The link works only once. A second Enter would end in a message that the change has failed, although it hasn't.
    if (requestRunning || !changeEmailToken.old_email) return;
    hideKeyboard();
    return handleSubmit(({ password }) => dispatch(PatientTypes.changeEmailRequest(password)))();
  };

  return (
    <VerificationCard navigation={navigation}>
      <Typography variant="h2" align="center">
        {text(hasPassword ? 'title' : 'titleWithoutPassword')}
      </Typography>
      <View>
        <FormTextInput label={text('currentEmail')} value={old_email} disabled />
        <FormTextInput label={text('newEmail')} value={new_email} disabled />
        {hasPassword && (
          <ControllerInput
            control={control}
            name="password"
            rules={{ required: text('passwordRequired') }}
            label={text('password')}
            isSecureEntry
            autoComplete="current-password"
            autoCapitalize="none"
            autoCorrect={false}
            onSubmitEditing={submit}
            testID="changeEmailPassword"
          />
        )}
      </View>
      <Button
        title={text('cta')}
        widthVariant="full"
        analyticsName="Submit VerifyNewEmailScreen"
        testID="changeEmailSubmit"
        isLoading={requestRunning}
        disabled={!formState.isValid || requestRunning}
        onPress={submit}
      />
    </VerificationCard>
  );
}

export default VerifyNewEmailScreen;
