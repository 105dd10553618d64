import { useEffect, useRef, useState } from 'react';
import type { TextInput } from 'react-native';
import { PrimaryButton, TertiaryButton } from '../Components/buttons/Buttons';
import { FormTextInput } from '../Components/forms/FormTextInput';
import { ResponsiveScrollView } from '../Components/layout/ResponsiveScrollView';
import { SignupLogoHeader } from '../Components/layout/SignupLogoHeader';
import { I18n } from '../I18n/I18n';
import type { ScreenProps } from '../Navigation/screenOptions';
import type { ChallengeField } from '../Services/memberRecords';
import { PatientTypes, selectPatientState } from '../Session/state/patient';
import { handlePressContactSupport } from '../Session/support';
import { useAppDispatch, useAppSelector } from '../Store/hooks';
import { ChallengedInvitationFooter } from './ChallengedInvitationFooter';
import { reportNameOf } from './enrolmentReports';
import { gateStyles, wideButton } from './gateStyles';

/** Explains where to find the answer, for example with a picture of an employee's card. */
function tooltipOf({ infoTip }: ChallengeField) {
  const language = I18n.baseLocale;
  const tooltip = {
    text: infoTip?.title?.[language] || undefined,
    subtitle: infoTip?.subtitle?.[language] || undefined,
    img: infoTip?.img?.[language] || undefined,
  };
  return Object.values(tooltip).some(Boolean) ? tooltip : undefined;
}

const replaceAt = (index: number, text: string) => (texts: string[]) =>
  texts.map((old, position) => (position === index ? text : old));

/** Asks the employer's questions, which prove that the member is the person who was invited. */
export function ChallengedEnrolmentUniqueIdScreen({ route }: ScreenProps<'challengedEnrolmentUniqueId'>) {
  const dispatch = useAppDispatch();
  const { challengeInvitationRunning, challengeInvitationError } = useAppSelector(selectPatientState);
  const invitation = route.params?.challengedInvitation;
  const form = invitation?.challengeForm;
  const fields = form?.fields ?? [];
  const [answers, setAnswers] = useState(() => fields.map(() => ''));
  const [errors, setErrors] = useState(() => fields.map(() => ''));
  const inputs = useRef<(TextInput | null)[]>([]);
  const reportName = reportNameOf({ name: route.name });

  const setError = (index: number, error = '') => setErrors(replaceAt(index, error));

  function isAnswered(index: number): boolean {
    const hasAnswer = answers[index]?.trim() !== '';
    setError(index, hasAnswer ? '' : I18n.serverString(fields[index]?.requiredError));
    return hasAnswer;
  }

  // The service doesn't say which answer was wrong, so all fields show an error.
  useEffect(() => {
    if (!challengeInvitationError) return;
    const invalid = form?.fields?.map(({ invalidError }) => I18n.serverString(invalidError));
    setErrors(invalid ?? []);
  }, [challengeInvitationError, form]);

  function claim() {
    if (invitation && fields.every((_, index) => isAnswered(index))) {
      dispatch(PatientTypes.challengeInvitationRequest(invitation, answers));
    }
  }

  return (
    <ResponsiveScrollView
      style={gateStyles.page}
      contentContainerInnerStyle={gateStyles.column}
      keyboardShouldPersistTaps="handled"
    >
      <SignupLogoHeader title={I18n.serverString(form?.title)} subtitle={I18n.serverString(form?.body)} />
      {fields.map((field, index) => (
        <FormTextInput
          // biome-ignore lint/suspicious/noArrayIndexKey: the form never changes
          key={index}
          ref={(input) => {
            inputs.current[index] = input;
          }}
          placeholder={I18n.serverString(field.label)}
          value={answers[index]}
          error={errors[index]}
          tooltipConfig={tooltipOf(field)}
          onChangeText={(answer) => setAnswers(replaceAt(index, answer))}
          onFocus={() => setError(index)}
          onBlur={() => isAnswered(index)}
          onSubmitEditing={() => (index < fields.length - 1 ? inputs.current[index + 1]?.focus() : claim())}
          autoComplete="off"
          autoCorrect={false}
        />
      ))}
      <PrimaryButton
        style={wideButton}
        title={I18n.t('ChallengedEnrolmentUniqueIdScreen.claimAccessButton')}
        analyticsName={`${reportName}.claimAccessButton`}
        showActivityIndicator={challengeInvitationRunning}
        onPress={claim}
      />
      <TertiaryButton
        style={wideButton}
        title={I18n.t('Common.contactSupport')}
        analyticsName="Common.contactSupport"
        onPress={() => handlePressContactSupport('ChallengedEnrolmentUniqueIdScreen')}
      />
      <ChallengedInvitationFooter analyticsName={reportName} invitation={invitation} />
    </ResponsiveScrollView>
  );
}

export default ChallengedEnrolmentUniqueIdScreen;
