import { useEffect, useRef, useState } from 'react';
import { StyleSheet } from 'react-native';
import { PrimaryButton, SecondaryButton } from '../Components/buttons/Buttons';
import { ResponsiveScrollView } from '../Components/layout/ResponsiveScrollView';
import { ResponsiveView } from '../Components/layout/ResponsiveView';
import { Logo } from '../Components/pictures/Logo';
import { Typography } from '../Components/texts/Typography';
import { BusyLayer } from '../Components/windows/BusyLayer';
import { Modal } from '../Components/windows/Modal';
import { NoticeBarContainer } from '../Components/windows/NoticeBarContainer';
import { selectIsConnected } from '../Core/state/appSession';
import { I18n } from '../I18n/I18n';
import type { ScreenProps } from '../Navigation/screenOptions';
import { familyActions, selectFamilyState } from '../Session/state/family';
import { LoginTypes } from '../Session/state/login';
import { PatientTypes, selectPatientState } from '../Session/state/patient';
import { useAppDispatch, useAppSelector } from '../Store/hooks';
import { Metrics } from '../Themes';
import { ConsentForm } from './ConsentForm';
import { type ConsentFormState, isAnswered, makeConsentForms } from './consentForms';
import { gateStyles } from './gateStyles';
import { useDevShortcut } from './useDevShortcut';
import { useNoWayBack } from './useNoWayBack';

const text = I18n.group('ConsentScreen');

/**
 * Members also answer for their children, so they can't continue without the family. If it can't be loaded, this tries
 * again when the network returns, or when the member asks for it.
 */
function useFamilyAgain() {
  const dispatch = useAppDispatch();
  const isConnected = useAppSelector(selectIsConnected);
  const isMissing = Boolean(useAppSelector(selectFamilyState).requestError);
  const wasConnected = useRef(isConnected);
  useEffect(() => {
    if (isConnected && !wasConnected.current && isMissing) dispatch(familyActions.fetchFamilyRequest());
    wasConnected.current = isConnected;
  }, [dispatch, isConnected, isMissing]);
  const askAgain = () => dispatch(familyActions.fetchFamilyRequest());
  return { isMissing, notices: isMissing ? [{ text: I18n.t('error.generic'), onPress: askAgain }] : [] };
}

/** Members can continue only after they have given consent for themselves and for their children. */
export function ConsentScreen({ navigation, route }: ScreenProps<'consent'>) {
  const flow = route.params?.flow ?? 'signupFlow';
  const dispatch = useAppDispatch();
  const isConnected = useAppSelector(selectIsConnected);
  const { profile, giveConsentRunning } = useAppSelector(selectPatientState);
  const { members, requestRunning } = useAppSelector(selectFamilyState);
  const family = useFamilyAgain();
  const [changes, setChanges] = useState<Record<string, Partial<ConsentFormState>>>({});
  const [question, setQuestion] = useState<'finish' | 'cancel'>();

  // By member id, because the family may load or change its order while the member answers.
  const keyOf = ({ member }: ConsentFormState) => String(member.id);
  const forms = makeConsentForms(profile, members).map((form) => ({ ...form, ...changes[keyOf(form)] }));
  const change = (key: string, fields: Partial<ConsentFormState>) =>
    setChanges((before) => ({ ...before, [key]: { ...before[key], ...fields } }));

  const giveConsent = () => dispatch(PatientTypes.patientProfileGiveConsent(forms));
  const close = () => setQuestion(undefined);
  useDevShortcut('Skip', giveConsent);
  useNoWayBack(navigation);

  return (
    <NoticeBarContainer localNotices={family.notices} style={styles.notice}>
      <ResponsiveScrollView
        style={gateStyles.page}
        contentContainerInnerStyle={[gateStyles.column, gateStyles.belowStatusBar]}
      >
        <Logo height={56} style={styles.logo} />
        <Typography variant="h1">{text(`${flow}.title`)}</Typography>
        <Typography>{text(`${flow}.subtitle`)}</Typography>
        {forms.map((form, index) => (
          <ConsentForm
            key={keyOf(form)}
            form={form}
            isChild={index > 0}
            onChange={(fields) => change(keyOf(form), fields)}
          />
        ))}
      </ResponsiveScrollView>
      <ResponsiveView style={styles.bar}>
        <SecondaryButton
          title={text('actions.cancel')}
          analyticsName="ConsentScreen.actions.cancel"
          style={styles.button}
          onPress={() => setQuestion('cancel')}
        />
        <PrimaryButton
          title={text(`${flow}.actions.finish`)}
          analyticsName="Accept"
          style={styles.button}
          disabled={!isConnected || family.isMissing || !forms.every(isAnswered)}
          onPress={() => setQuestion('finish')}
        />
      </ResponsiveView>
      <BusyLayer isShown={requestRunning || giveConsentRunning} testID="CONSENT_SCREEN_BUSY" />
      <Modal
        visible={question === 'finish'}
        title={text('finishPopup.title')}
        subtitle={text('finishPopup.body')}
        secondaryActionText={text('finishPopup.decline')}
        handleSecondaryAction={close}
        primaryActionText={text('finishPopup.agree')}
        handlePrimaryAction={() => {
          close();
          giveConsent();
        }}
        handleCloseModal={close}
      />
      <Modal
        visible={question === 'cancel'}
        title={text('cancelPopup.title')}
        subtitle={text('cancelPopup.body')}
        secondaryActionText={text('cancelPopup.agree')}
        handleSecondaryAction={() => {
          close();
          dispatch(PatientTypes.patientProfileDeclineConsent(forms));
          dispatch(LoginTypes.logout('Declined consent'));
        }}
        primaryActionText={text('cancelPopup.decline')}
        handlePrimaryAction={close}
        handleCloseModal={close}
      />
    </NoticeBarContainer>
  );
}

export default ConsentScreen;

const styles = StyleSheet.create({
  notice: { paddingBottom: Metrics.bottomSpace },
  logo: { marginVertical: Metrics.baseMargin },
  bar: {
    flexDirection: 'row',
    alignItems: 'center',
    paddingHorizontal: Metrics.baseMargin / 2,
    paddingBottom: Metrics.bottomSpace,
  },
  button: { flex: 1, marginHorizontal: Metrics.baseMargin / 2 },
});
