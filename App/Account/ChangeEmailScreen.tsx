import { useForm } from 'react-hook-form';
import { Image } from 'react-native';
import { Button } from '../Components/buttons/Button';
import { ControllerInput } from '../Components/forms/ControllerInput';
import { canSubmit } from '../Components/forms/canSubmit';
import { hideKeyboard } from '../Components/forms/hideKeyboard';
import { ValidationRegex } from '../Components/forms/ValidationRegex';
import { TessarinBranding } from '../Components/pictures/TessarinBranding';
import { Typography } from '../Components/texts/Typography';
import { I18n } from '../I18n/I18n';
import { PatientTypes, selectPatientState } from '../Session/state/patient';
import { useAppDispatch, useAppSelector } from '../Store/hooks';
import { Images } from '../Themes';
import { AccountPage, accountStyles } from './AccountPage';

const text = I18n.group('ChangeEmailScreen');

/** Changes the address that the member signs in with. They must first open a link that is sent to the new one. */
export function ChangeEmailScreen() {
  const dispatch = useAppDispatch();
  const { changeEmailRunning } = useAppSelector(selectPatientState);
  const { control, formState, handleSubmit } = useForm({ defaultValues: { email: '' }, mode: 'all' });

  const save = () => {
    hideKeyboard();
    return handleSubmit(({ email }) => dispatch(PatientTypes.patientEmailChangeRequest(email.toLowerCase().trim())))();
  };

  return (
    <AccountPage isBusy={changeEmailRunning} style={accountStyles.column} footer={<TessarinBranding />}>
      <Image source={Images.changeEmailIllustration} resizeMode="contain" style={accountStyles.picture} />
      <Typography>{text('body', { productName: I18n.t('ProductName') })}</Typography>
      <ControllerInput
        control={control}
        name="email"
        rules={{
          required: text('error.invalidEmail'),
          pattern: { value: ValidationRegex.email, message: text('error.invalidEmail') },
        }}
        label={text('placeholder')}
        keyboardType="email-address"
        autoComplete="email"
        autoCapitalize="none"
        autoCorrect={false}
        onSubmitEditing={save}
        testID="changeEmailFormInput"
      />
      <Button
        title={text('button')}
        widthVariant="full"
        analyticsName="ChangeEmailScreen.button"
        testID="BASE_SAVE_BTN"
        disabled={!canSubmit(formState) || changeEmailRunning}
        onPress={save}
      />
    </AccountPage>
  );
}

export default ChangeEmailScreen;
