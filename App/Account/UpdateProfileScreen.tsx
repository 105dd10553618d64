import { useState } from 'react';
import { useForm } from 'react-hook-form';
import { Keyboard, View } from 'react-native';
import { Button } from '../Components/buttons/Button';
import { ControllerInput } from '../Components/forms/ControllerInput';
import { ControllerPicker } from '../Components/forms/ControllerPicker';
import { canSubmit } from '../Components/forms/canSubmit';
import { TessarinBranding } from '../Components/pictures/TessarinBranding';
import { I18n } from '../I18n/I18n';
import { getShouldProvideProvince } from '../Session/memberNames';
import { KeyLabelArrays } from '../Session/profileFormats';
import { PatientTypes, selectPatientState } from '../Session/state/patient';
import { useAppDispatch, useAppSelector } from '../Store/hooks';
import { Metrics } from '../Themes';
import { AccountPage, accountStyles } from './AccountPage';
import { ProfileHeaderCard } from './ProfileHeaderCard';
import { changesOf, describesItself, toForm, type UpdateProfileForm } from './updateProfileForm';

const text = I18n.group('ProfileScreen');
const error = I18n.group('ProfileScreen.error');
const formText = I18n.group('UpdateProfileScreen');

const byLabel = (one: { label: string }, other: { label: string }) =>
  one.label.localeCompare(other.label, I18n.baseLocale);

/** The details that members can change themselves. Only the care team can change a legal name or a date of birth. */
export function UpdateProfileScreen() {
  const dispatch = useAppDispatch();
  const { profile, requestRunning } = useAppSelector(selectPatientState);
  const [focusedField, setFocusedField] = useState<keyof UpdateProfileForm>();
  const [opened] = useState(() => toForm(profile));
  const { control, formState, handleSubmit, watch } = useForm<UpdateProfileForm>({
    defaultValues: opened,
    mode: 'all',
  });

  const save = () => {
    Keyboard.dismiss();
    setFocusedField(undefined);
    return handleSubmit((form) => dispatch(PatientTypes.patientProfileUpdateRequest(changesOf(form, opened))))();
  };

  const field = <Name extends keyof UpdateProfileForm>(name: Name) => ({
    control,
    name,
    isFocused: focusedField === name,
    onFocus: () => setFocusedField(name),
  });
  const languages = KeyLabelArrays.LANGUAGES;

  return (
    <AccountPage isBusy={requestRunning} footer={!focusedField && <TessarinBranding />}>
      <ProfileHeaderCard {...profile} subTitle={profile.email} testID="PROFILE_SUMMARY" />
      <View style={[accountStyles.column, { gap: 0, paddingVertical: 2 * Metrics.baseMargin }]}>
        <ControllerInput
          {...field('preferredName')}
          label={text('preferredNameOptional')}
          infotip={formText('preferredNameHint')}
          autoCapitalize="words"
          testID="UPDATE_PROFILE_SCREEN_PREFERRED_NAME_FIELD"
        />
        <ControllerInput
          {...field('pronouns')}
          label={text('pronounsOptional')}
          infotip={formText('pronounsHint')}
          autoCapitalize="none"
          testID="UPDATE_PROFILE_SCREEN_PRONOUNS_FIELD"
        />
        <ControllerPicker
          control={control}
          name="genderIdentity"
          label={text('genderIdentity')}
          placeholder={text('selectGenderIdentity')}
          items={KeyLabelArrays.GENDER}
          testID="UPDATE_PROFILE_GENDER_IDENTITY_FIELD"
        />
        {describesItself({ genderIdentity: watch('genderIdentity') }) && (
          <ControllerInput
            {...field('genderIdentityDescription')}
            rules={{ validate: (words) => Boolean(words?.trim()) || error('invalidPreferToSelfIdentify') }}
            label={text('genders.preferToSelfIdentify')}
            testID="UPDATE_PROFILE_SCREEN_PREFER_TO_SELF_IDENTIFY_FIELD"
          />
        )}
        {getShouldProvideProvince() && (
          <ControllerPicker
            control={control}
            name="jurisdiction"
            rules={{ required: error('invalidJurisdictionRequiredField') }}
            label={formText('province')}
            placeholder={text('residesIn')}
            items={[...KeyLabelArrays.PROVINCES].sort(byLabel)}
            testID="UPDATE_PROFILE_SCREEN_PROVINCE_FIELD"
          />
        )}
        <ControllerInput
          {...field('phoneNumber')}
          // Only digits are sent, so a text without any would delete the number.
          rules={{ validate: (number) => /\d/.test(number) || error('invalidNumber') }}
          label={text('number')}
          infotip={text('hint.numberHint')}
          keyboardType="phone-pad"
          autoComplete="tel"
          testID="UPDATE_PROFILE_SCREEN_PHONE_NUMBER_FIELD"
        />
        {languages.length > 1 && (
          <ControllerPicker
            control={control}
            name="preferredLanguage"
            rules={{ validate: (code) => languages.some(({ key }) => key === code) || error('invalidLanguage') }}
            label={formText('communicationPref')}
            placeholder={text('language')}
            items={languages}
            testID="UPDATE_PROFILE_LANG_INPUT"
          />
        )}
        <Button
          title={formText('save')}
          widthVariant="full"
          analyticsName="Done"
          testID="SAVE_BTN"
          disabled={!canSubmit(formState) || requestRunning}
          onPress={save}
        />
      </View>
    </AccountPage>
  );
}

export default UpdateProfileScreen;
