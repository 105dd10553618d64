import { useEffect, useRef, useState } from 'react';
import { useForm } from 'react-hook-form';
import { StyleSheet, View } from 'react-native';
import { Button } from '../Components/buttons/Button';
import { ControllerDatePicker } from '../Components/forms/ControllerDatePicker';
import { ControllerInput } from '../Components/forms/ControllerInput';
import { ControllerPicker } from '../Components/forms/ControllerPicker';
import { ControllerRadioGroup } from '../Components/forms/ControllerRadioGroup';
import { canSubmit } from '../Components/forms/canSubmit';
import { hideKeyboard } from '../Components/forms/hideKeyboard';
import { ResponsiveScrollView } from '../Components/layout/ResponsiveScrollView';
import { SignupLogoHeader } from '../Components/layout/SignupLogoHeader';
import { TessarinBranding } from '../Components/pictures/TessarinBranding';
import { toast } from '../Components/windows/toasts';
import { isCalendarDay, isOldEnough } from '../Core/dateHelpers';
import { I18n } from '../I18n/I18n';
import { getShouldProvideProvince } from '../Session/memberNames';
import { KeyLabelArrays } from '../Session/profileFormats';
import { PatientTypes, selectPatientState } from '../Session/state/patient';
import { useAppDispatch, useAppSelector } from '../Store/hooks';
import { Metrics } from '../Themes';
import { gateStyles } from './gateStyles';
import { type ProfileForm, toForm, toProfile } from './profileForm';
import { useDevShortcut } from './useDevShortcut';

const text = I18n.group('ProfileScreen');
const error = I18n.group('ProfileScreen.error');

const byLabel = (one: { label: string }, other: { label: string }) =>
  one.label.localeCompare(other.label, I18n.baseLocale);

/** Shows a message if the service refuses the profile. Otherwise, pressing Next would seem to do nothing. */
function useRefusalToast(): { isSending: boolean; onSend: () => void } {
  const { profile, requestRunning } = useAppSelector(selectPatientState);
  const isOwn = useRef(false);
  const before = useRef({ profile, requestRunning });
  useEffect(() => {
    const hasEnded = before.current.requestRunning && !requestRunning;
    // If the service accepts the profile, its answer replaces the one in the store.
    const isRefused = before.current.profile === profile;
    before.current = { profile, requestRunning };
    if (!hasEnded || !isOwn.current) return;
    isOwn.current = false;
    if (isRefused) toast.show({ type: 'error', text1: I18n.t('Common.error.generic') });
  }, [profile, requestRunning]);
  return {
    isSending: requestRunning,
    onSend: () => {
      // A message about the last attempt must not stay on the next screen.
      toast.hide();
      isOwn.current = true;
    },
  };
}

/** The first profile of new members, with everything that the care team must know. */
export function OnboardingProfileScreen() {
  const dispatch = useAppDispatch();
  const { profile } = useAppSelector(selectPatientState);
  const showPronouns = useAppSelector(({ features }) => features.pronounDisplay);
  const { isSending, onSend } = useRefusalToast();
  const [focused, setFocused] = useState<keyof ProfileForm>();
  const { control, formState, handleSubmit, setFocus, setValue, trigger, watch } = useForm<ProfileForm>({
    defaultValues: toForm(profile),
    mode: 'all',
  });
  const [firstName, dateOfBirth, preferredNameRadio, pronounsRadio] = watch([
    'firstName',
    'dateOfBirth',
    'preferredNameRadio',
    'pronounsRadio',
  ]);

  const send = handleSubmit((form) => {
    onSend();
    dispatch(PatientTypes.patientProfileBasicUpdateRequest(toProfile(form)));
    dispatch(PatientTypes.setIsOnboarding(true));
  });
  const submit = () => {
    hideKeyboard();
    setFocused(undefined);
    return send();
  };
  const closeDateSheet = () => {
    setFocused(undefined);
    trigger('dateOfBirth');
  };

  useDevShortcut('Skip', () => {
    const [given = '', family = ''] = profile.email?.split('@')[0]?.split('.') ?? [];
    const member = {
      firstName: given,
      lastName: family,
      dateOfBirth: '1990-01-01',
      province: 'QC',
      phoneNumber: '5555555555',
      preferredLanguage: 'en',
      preferredNameRadio: 'no',
      pronounsRadio: 'no',
    } as const;
    for (const [name, value] of Object.entries(member)) {
      setValue(name as keyof typeof member, value, { shouldDirty: true });
    }
    submit();
  });

  const yesOrNo = [
    { label: text('yes'), value: 'yes' },
    { label: text('no'), value: 'no' },
  ] as const;
  const field = <Name extends keyof ProfileForm>(name: Name) => ({
    control,
    name,
    isFocused: focused === name,
    onFocus: () => setFocused(name),
  });
  const goTo = (name: keyof ProfileForm) => () => setFocus(name);
  const hasProvince = getShouldProvideProvince();

  return (
    <View style={gateStyles.page}>
      <ResponsiveScrollView
        style={gateStyles.page}
        contentContainerInnerStyle={[gateStyles.column, gateStyles.belowStatusBar]}
        keyboardShouldPersistTaps="handled"
      >
        <SignupLogoHeader
          title={I18n.t('OnboardingProfileScreen.title')}
          subtitle={I18n.t('OnboardingProfileScreen.subtitle')}
        />
        <View>
          <ControllerInput
            {...field('firstName')}
            rules={{ required: error('invalidGivenName') }}
            label={text('givenName')}
            infotip={text('hint.nameHint')}
            autoComplete="given-name"
            autoCapitalize="words"
            onSubmitEditing={goTo('lastName')}
            testID="firstNameFormInput"
          />
          <ControllerInput
            {...field('lastName')}
            rules={{ required: error('invalidFamilyName') }}
            label={text('familyName')}
            infotip={text('hint.nameHint')}
            autoComplete="family-name"
            autoCapitalize="words"
            onSubmitEditing={goTo('dateOfBirth')}
            testID="lastNameFormInput"
          />
          <ControllerDatePicker
            {...field('dateOfBirth')}
            rules={{
              required: error('invalidBdayRequiredField'),
              validate: {
                exists: (day) => isCalendarDay(String(day)) || error('invalidDate'),
                age: (day) => isOldEnough(String(day)) || error('invalidBday'),
              },
            }}
            label={text('bdayWeb')}
            value={dateOfBirth}
            setValue={(name, day) => setValue(name, day, { shouldDirty: true, shouldValidate: true })}
            onSelect={closeDateSheet}
            onSubmitEditing={goTo(hasProvince ? 'province' : 'phoneNumber')}
            testID="dobFormInput"
          />
          {hasProvince && (
            <ControllerPicker
              control={control}
              name="province"
              rules={{ required: error('invalidJurisdictionRequiredField') }}
              label={I18n.t('UpdateProfileScreen.province')}
              placeholder={text('residesIn')}
              items={[...KeyLabelArrays.PROVINCES].sort(byLabel)}
              testID="UPDATE_PROFILE_SCREEN_PROVINCE_FIELD"
            />
          )}
          <ControllerInput
            {...field('phoneNumber')}
            // Only digits are sent, so a text without any would be saved as an empty number.
            rules={{ validate: (number) => /\d/.test(number) || error('invalidNumber') }}
            label={text('number')}
            infotip={text('hint.numberHint')}
            keyboardType="phone-pad"
            autoComplete="tel"
            onSubmitEditing={goTo('preferredLanguage')}
            testID="UPDATE_PROFILE_SCREEN_PHONE_NUMBER_FIELD"
          />
          {KeyLabelArrays.LANGUAGES.length > 1 && (
            <ControllerPicker
              control={control}
              name="preferredLanguage"
              rules={{ required: error('invalidLanguage') }}
              label={I18n.t('UpdateProfileScreen.communicationPref')}
              placeholder={text('language')}
              items={KeyLabelArrays.LANGUAGES}
              testID="UPDATE_PROFILE_LANG_INPUT"
            />
          )}
          <ControllerRadioGroup
            control={control}
            name="preferredNameRadio"
            rules={{ required: true }}
            label={`${text('preferredNameRadio')}${firstName && `: ${firstName}`}?`}
            options={yesOrNo}
            buttonContainerStyle={styles.question}
          />
          {/* Hidden instead of removed, so that "no" enables Next at once, and "yes" brings the typed name back. */}
          <ControllerInput
            {...field('preferredName')}
            hide={preferredNameRadio !== 'yes'}
            rules={{
              validate: (name, form) =>
                form.preferredNameRadio !== 'yes' || Boolean(name) || error('invalidPreferredName'),
            }}
            label={text('preferredName')}
            infotip={text('hint.preferredNameHint')}
            autoCapitalize="words"
            onSubmitEditing={submit}
            testID="UPDATE_PROFILE_SCREEN_PREFERRED_NAME_FIELD"
          />
          {showPronouns && (
            <>
              <ControllerRadioGroup
                control={control}
                name="pronounsRadio"
                rules={{ required: true }}
                label={text('pronounsRadio')}
                options={yesOrNo}
                buttonContainerStyle={styles.question}
              />
              <ControllerInput
                {...field('pronouns')}
                hide={pronounsRadio !== 'yes'}
                rules={{
                  validate: (pronouns, form) =>
                    form.pronounsRadio !== 'yes' || Boolean(pronouns) || error('invalidPronouns'),
                }}
                label={text('pronouns')}
                infotip={text('hint.pronounsHint')}
                autoCapitalize="none"
                onSubmitEditing={submit}
                testID="UPDATE_PROFILE_SCREEN_PRONOUN_FIELD"
              />
            </>
          )}
        </View>
        <Button
          title={I18n.t('OnboardingProfileScreen.next')}
          widthVariant="full"
          analyticsName="Next"
          isLoading={isSending}
          disabled={!canSubmit(formState)}
          onPress={submit}
        />
      </ResponsiveScrollView>
      {focused !== 'dateOfBirth' && focused !== 'pronouns' && <TessarinBranding />}
    </View>
  );
}

export default OnboardingProfileScreen;

const styles = StyleSheet.create({ question: { marginBottom: Metrics.baseMargin } });
