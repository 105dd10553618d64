import { useState } from 'react';
import { useForm } from 'react-hook-form';
import { Keyboard, StyleSheet, View } from 'react-native';
import { Button } from '../Components/buttons/Button';
import { ControllerDatePicker } from '../Components/forms/ControllerDatePicker';
import { ControllerInput } from '../Components/forms/ControllerInput';
import { canSubmit } from '../Components/forms/canSubmit';
import { ResponsiveView } from '../Components/layout/ResponsiveView';
import { Typography } from '../Components/texts/Typography';
import { BusyLayer } from '../Components/windows/BusyLayer';
import { NoticeBarContainer } from '../Components/windows/NoticeBarContainer';
import { isCalendarDay, isChild } from '../Core/dateHelpers';
import { guardianConsentUrl } from '../Core/UrlBuilders';
import { I18n } from '../I18n/I18n';
import { navigate } from '../Navigation/navigation';
import { alert } from '../Platform/alert';
import { familyActions, selectFamilyState } from '../Session/state/family';
import { selectPatientProfile } from '../Session/state/patient';
import { useAppDispatch, useAppSelector } from '../Store/hooks';
import { Metrics } from '../Themes';
import { WebContentView } from '../Wellness/WebContentView';
import { AccountPage, accountStyles } from './AccountPage';

const text = I18n.group('FamilyScreen.AddDependentScreen.add');
const error = I18n.group('ProfileScreen.error');
const consentText = I18n.group('DependentConsentScreen');

type ChildForm = { givenName: string; familyName: string; dateOfBirth: string };

/** The consent document for this child. The member agrees twice: here, and again in a short question. */
function GuardianConsent({ child, onAgree }: { child: ChildForm; onAgree: () => void }) {
  const { givenName, familyName } = useAppSelector(selectPatientProfile);
  const { requestRunning } = useAppSelector(selectFamilyState);
  const [isLoaded, setIsLoaded] = useState(false);

  const handleGiveConsentPress = () =>
    alert(consentText('title'), consentText('body'), [
      { text: consentText('decline'), style: 'cancel' },
      { text: consentText('agree'), onPress: onAgree },
    ]);

  return (
    <NoticeBarContainer>
      <ResponsiveView style={accountStyles.page}>
        <WebContentView
          uri={guardianConsentUrl(givenName, familyName, child.givenName, child.familyName)}
          title={consentText('title')}
          screen="consent"
          onLoad={() => setIsLoaded(true)}
        />
        {isLoaded && (
          <View style={styles.answers}>
            <View style={styles.answer}>
              <Button
                variant="secondary"
                widthVariant="full"
                title={consentText('decline')}
                analyticsName="Dependent Consent decline"
                testID="DEPENDENT_CONSENT_SCREEN_DECLINE_BUTTON"
                onPress={() => navigate('family')}
              />
            </View>
            <View style={styles.answer}>
              <Button
                widthVariant="full"
                title={consentText('agree')}
                analyticsName="Dependent Consent agree"
                testID="DEPENDENT_CONSENT_SCREEN_AGREE_BUTTON"
                disabled={requestRunning}
                onPress={handleGiveConsentPress}
              />
            </View>
          </View>
        )}
      </ResponsiveView>
      <BusyLayer isShown={requestRunning} />
    </NoticeBarContainer>
  );
}

/** Adds a child's profile to the member's account. */
export function AddDependentScreen() {
  const dispatch = useAppDispatch();
  const { requestRunning } = useAppSelector(selectFamilyState);
  const [focused, setFocused] = useState<keyof ChildForm>();
  const [isConsentShown, setIsConsentShown] = useState(false);
  const { control, formState, getValues, handleSubmit, setValue, trigger, watch } = useForm<ChildForm>({
    defaultValues: { givenName: '', familyName: '', dateOfBirth: '' },
    mode: 'all',
  });

  const onSubmitConsentForm = handleSubmit((childData) =>
    dispatch(familyActions.createChildProfileRequest({ childData })),
  );
  if (isConsentShown) return <GuardianConsent child={getValues()} onAgree={onSubmitConsentForm} />;

  const field = <Name extends keyof ChildForm>(name: Name) => ({
    control,
    name,
    isFocused: focused === name,
    onFocus: () => setFocused(name),
  });
  const next = () => {
    Keyboard.dismiss();
    setFocused(undefined);
    setIsConsentShown(true);
  };

  return (
    <AccountPage isBusy={requestRunning} style={accountStyles.column}>
      <Typography align="center">{text('body')}</Typography>
      <View>
        <ControllerInput
          {...field('givenName')}
          rules={{ required: error('invalidGivenName') }}
          label={text('legalName')}
          infotip={text('hint.givenName')}
          autoCapitalize="words"
          testID="firstNameInput"
        />
        <ControllerInput
          {...field('familyName')}
          rules={{ required: error('invalidFamilyName') }}
          label={text('familyName')}
          infotip={text('hint.familyName')}
          autoCapitalize="words"
          testID="lastNameInput"
        />
        <ControllerDatePicker
          {...field('dateOfBirth')}
          rules={{
            required: true,
            validate: {
              validateIsValidDate: (day) => isCalendarDay(day) || error('invalidDate'),
              validateIsChild: (day) => isChild(day) || text('error.invalidBday'),
            },
          }}
          label={I18n.t('UpdateProfileScreen.dateOfBirth')}
          value={watch('dateOfBirth')}
          setValue={(name, day) => setValue(name, day, { shouldDirty: true, shouldValidate: true })}
          onSelect={() => {
            setFocused(undefined);
            trigger('dateOfBirth');
          }}
          testID="dobFormInput"
        />
      </View>
      <Button
        title={text('button')}
        widthVariant="full"
        analyticsName="Next"
        testID="UPDATE_DEPENDENT_SCREEN_NEXT_BUTTON"
        disabled={!canSubmit(formState) || requestRunning}
        onPress={next}
      />
    </AccountPage>
  );
}

export default AddDependentScreen;

const styles = StyleSheet.create({
  answers: {
    flexDirection: 'row',
    gap: Metrics.baseMargin,
    padding: Metrics.baseMargin,
    paddingBottom: Metrics.baseMargin + Metrics.bottomSpace,
  },
  answer: { flex: 1 },
});
