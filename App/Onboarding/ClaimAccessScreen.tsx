import { isUnanswered } from '@tessarin/http';
import { useState } from 'react';
import { Button } from '../Components/buttons/Button';
import { FormTextInput } from '../Components/forms/FormTextInput';
import { SignupLogoHeader } from '../Components/layout/SignupLogoHeader';
import { AppConfig } from '../Config/AppConfig';
import { I18n } from '../I18n/I18n';
import type { ScreenProps } from '../Navigation/screenOptions';
import { PatientTypes, selectPatientState } from '../Session/state/patient';
import { useAppDispatch, useAppSelector } from '../Store/hooks';
import { reportNameOf, reportPress } from './enrolmentReports';
import { FormPage } from './FormPage';
import { useDevShortcut } from './useDevShortcut';

const text = I18n.group('ClaimAccessScreen');

function errorTextOf(isLeftEmpty: boolean, isSubmitted: boolean, error: unknown): string | undefined {
  if (!isLeftEmpty && !(isSubmitted && error)) return undefined;
  const { status } = (error ?? {}) as { status?: string };
  return I18n.t(!isLeftEmpty && isUnanswered(status) ? 'Common.error.generic' : 'EnrolmentCodeScreen.error.invalid');
}

/** Claims coverage with an employer's access code. */
export function ClaimAccessScreen({ route }: ScreenProps<'claimAccessScreen'>) {
  const dispatch = useAppDispatch();
  const { requestRunning, error } = useAppSelector(selectPatientState);
  const [code, setCode] = useState(route.params?.code ?? '');
  const [isLeftEmpty, setIsLeftEmpty] = useState(false);
  const [isSubmitted, setIsSubmitted] = useState(false);

  const errorText = errorTextOf(isLeftEmpty, isSubmitted, error);
  const canSubmit = requestRunning || !errorText || code !== '';
  const enrol = (typed: string) => dispatch(PatientTypes.patientEnrolWithEnrolmentCodesRequest([typed]));

  function submit() {
    reportPress('Next', 'Submit');
    setIsLeftEmpty(false);
    setIsSubmitted(true);
    if (canSubmit) enrol(code.trim());
  }

  const { TEST_ACCESS_CODE } = AppConfig;
  useDevShortcut('Enrol', () => TEST_ACCESS_CODE && enrol(TEST_ACCESS_CODE));

  return (
    <FormPage
      footer={
        <Button
          title={text('next')}
          widthVariant="full"
          analyticsName={`${reportNameOf(route)}.next`}
          testID="BASE_NEXT_BTN"
          disabled={!canSubmit || requestRunning}
          isLoading={requestRunning}
          onPress={submit}
        />
      }
    >
      <SignupLogoHeader title={text('title')} subtitle={text('subtitle')} />
      <FormTextInput
        label={text('accessCode')}
        value={code}
        error={errorText}
        onChangeText={setCode}
        onBlur={() => {
          // The keyboard's own key submits the form and removes the focus at once. The answer's error must still be
          // shown then.
          if (!requestRunning) setIsSubmitted(false);
          setIsLeftEmpty(code === '');
        }}
        onSubmitEditing={submit}
        autoComplete="off"
        autoCapitalize="none"
        autoCorrect={false}
        returnKeyType="next"
        testID="ACCESS_CODE_FIELD"
      />
    </FormPage>
  );
}

export default ClaimAccessScreen;
